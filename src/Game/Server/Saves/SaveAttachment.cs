using System.Text.Json.Nodes;

namespace Game;

/// <summary>Extra fields for the next cloud save, such as a raid result or a guild action.</summary>
/// <param name="Fields">Added at the top level of the request.</param>
/// <param name="IsRetried">Whether it is sent again until a save succeeds.</param>
/// <param name="Completed">Called with the answer, or with null when it is dropped after a failure.</param>
public sealed record SaveAttachment(JsonObject Fields, bool IsRetried, Action<ServerAnswer?>? Completed = null);
