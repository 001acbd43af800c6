using BenchmarkDotNet.Running;
using Benchmarks.Battle;
using Benchmarks.Interfaces;
using Benchmarks.Server;

// All of them, or those named: dotnet run -c Release --project bench -- --filter '*SaveFile*'
// The server under load: dotnet run -c Release --project bench -- server
// The same beside players who want to stop it: dotnet run -c Release --project bench -- hostile
// A thousand players in one chat channel: dotnet run -c Release --project bench -- chat
// An hour of idle farming: dotnet run -c Release --project bench -- idle
// The longest frame when popups open for the first time: dotnet run -c Release --project bench -- popups TerritoryPopup
switch (args)
{
    case ["server"]:
        await ServerLoad.Run();
        break;
    case ["hostile"]:
        await HostileLoad.Run();
        break;
    case ["chat"]:
        await ChatLoad.Run();
        break;
    case ["idle"]:
        IdleFarming.Run();
        break;
    case ["popups", .. var names]:
        PopupOpenings.Run(names);
        break;
    default:
        BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args.Length > 0 ? args : ["--filter", "*"]);
        break;
}
