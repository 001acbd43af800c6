using System.Text.Json.Nodes;
using Protocol;

namespace Game;

/// <summary>Tells the server where this installation came from.</summary>
public static class AttributionActions
{
    extension(QVServerAction server)
    {
        /// <summary>Sends attribution fields, cut to the server's limit. The player never hears of a failure.</summary>
        public void funnel_attr_put(IReadOnlyDictionary<string, string> attributes, Action accepted)
        {
            if (attributes.Count == 0 || !server.bLogined)
                return;
            var fields = new JsonObject();
            foreach (var (key, value) in attributes)
                fields[key] = value[..Math.Min(value.Length, AttributionFields.MaxLength)];
            server.Run(async ct =>
            {
                var answer = await server.Send("funnel_attr_put", "", fields, ct);
                if (answer.Outcome == Outcome.Done)
                    accepted();
            });
        }
    }
}
