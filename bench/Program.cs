using BenchmarkDotNet.Running;

// All of them, or those named: dotnet run -c Release --project bench -- --filter '*SaveFile*'
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args.Length > 0 ? args : ["--filter", "*"]);
