using BenchmarkDotNet.Running;
using Benchmarks.Server;

// All of them, or those named: dotnet run -c Release --project bench -- --filter '*SaveFile*'
// The server under load: dotnet run -c Release --project bench -- server
if (args is ["server"])
{
    await ServerLoad.Run();
    return;
}
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args.Length > 0 ? args : ["--filter", "*"]);
