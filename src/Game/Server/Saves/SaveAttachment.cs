using System.Text.Json.Nodes;

namespace Game;

/// <summary>
/// Extra fields for the next cloud save, such as a raid result or a guild action. They are sent again until the server
/// answers, since it may have applied them although no answer came.
/// </summary>
/// <param name="Fields">Added at the top level of the request; empty for what only waits for the save to arrive.</param>
public sealed record SaveAttachment(JsonObject Fields, Action<ServerAnswer> Completed);
