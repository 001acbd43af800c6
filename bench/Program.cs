using BenchmarkDotNet.Running;
using Benchmarks.Battle;
using Benchmarks.Server;

// All of them, or those named: dotnet run -c Release --project bench -- --filter '*SaveFile*'
// The server under load: dotnet run -c Release --project bench -- server
// The same beside players who want to stop it: dotnet run -c Release --project bench -- hostile
// A thousand players in one chat channel: dotnet run -c Release --project bench -- chat
// An hour of idle farming: dotnet run -c Release --project bench -- idle
if (args is ["idle"])
{
    IdleFarming.Run();
    return;
}
if (args is ["chat"])
{
    await ChatLoad.Run();
    return;
}
if (args is ["server"])
{
    await ServerLoad.Run();
    return;
}
if (args is ["hostile"])
{
    await HostileLoad.Run();
    return;
}
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args.Length > 0 ? args : ["--filter", "*"]);
