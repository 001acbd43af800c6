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
if (args is ["idle"])
{
    IdleFarming.Run();
    return;
}
if (args is ["popups", .. var names])
{
    PopupOpenings.Run(names);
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
