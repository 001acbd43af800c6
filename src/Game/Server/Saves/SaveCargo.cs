using System.Text.Json.Nodes;

namespace Game;

/// <summary>What rides along with the next cloud save: a raid's result, an action in the guild.</summary>
/// <param name="Fields">Travel at the top level of the request.</param>
/// <param name="IsKept">Travels again until a save has arrived. Otherwise the first failure is its end.</param>
/// <param name="Landed">Hears of the end, with the answer when the save arrived.</param>
public sealed record SaveCargo(JsonObject Fields, bool IsKept, Action<ServerAnswer?>? Landed = null);
