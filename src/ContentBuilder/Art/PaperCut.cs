/*
 * Turns the path elements that carry a cut colour into plain SVG that a renderer understands.
 * Expand replaces each of them by up to three paths made by Paper, and collects the gradients made
 * by Face, which the topmost path refers to by id. The tree is changed in place, so Drawing passes
 * a copy and keeps its own for the next exchange of colours.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// The look of all drawings: each piece is one path and one base colour (<c>cut</c>), laid down three times. A dark
/// shade lies to the lower right, a warm rim to the upper left, and on both the face, lit from the upper left.
/// </summary>
internal static class PaperCut
{
    public static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    public static void Expand(XElement drawing)
    {
        var faces = new XElement(Svg + "defs");
        // The list is complete before the loop starts, because replacing pieces while walking the
        // tree would upset the walk.
        foreach (var piece in drawing.Descendants(Svg + "path").Where(p => p.Attribute("cut") != null).ToList())
        {
            string Get(string name, string other) => (string?)piece.Attribute(name) ?? other;
            var cut = SKColor.Parse(Get("cut", ""));
            var depth = Get("k", "1"); // small pieces lie flatter
            // Ids count the gradients made so far: face0, face1 and so on.
            var face = Face(
                $"face{faces.Nodes().Count()}",
                Get("v", "0.25 0 0.7 1").Split(' '),
                Get("light", cut.Saturate(1.05).ToSun(0.26).Html()),
                cut.Html(),
                Get("dark", cut.Saturate(1.12).ToInk(0.26).Html())
            );
            faces.Add(face);
            // Later paths cover earlier ones, so the order must stay shade, rim, face.
            piece.ReplaceWith(
                Paper(
                    piece,
                    Get("shade", cut.Saturate(1.10).ToInk(0.66).Html()),
                    (string?)drawing.Attribute("data-shade"),
                    depth
                ),
                Paper(
                    piece,
                    Get("rim", cut.ToSun(0.74).Html()),
                    (string?)drawing.Attribute("data-rim"),
                    Get("rk", depth)
                ),
                Paper(piece, $"url(#{face.Attribute("id")!.Value})", null, "1")
            );
        }
        drawing.AddFirst(faces);
    }

    /// <summary>
    /// The offset is multiplied by the depth: "4 6" at 0.5 gives translate(2 3). Without an offset
    /// the paper lies exactly under the face. Depth 0 gives null, which ReplaceWith skips, so that
    /// paper is left out.
    /// </summary>
    private static XElement? Paper(XElement piece, string fill, string? offset, string depth)
    {
        var k = Number(depth);
        if (k == 0)
            return null;
        var move =
            offset == null
                ? ""
                : "translate("
                    + string.Join(
                        ' ',
                        offset.Split(' ').Select(v => (Number(v) * k).ToString("0.###", CultureInfo.InvariantCulture))
                    )
                    + ") ";
        // The shift stands before the piece's own transform, so a turned or scaled piece still
        // casts its shade in the same direction.
        var transform = (move + (string?)piece.Attribute("transform")).Trim();
        // Of the piece's attributes, d and transform alone are carried over.
        return new XElement(
            Svg + "path",
            piece.Attribute("d"),
            new XAttribute("fill", fill),
            transform == "" ? null : new XAttribute("transform", transform)
        );
    }

    /// <summary>
    /// The three colours get the offsets 0, 0.5 and 1; a fourth would land beyond the end, at 1.5.
    /// </summary>
    private static XElement Face(string id, string[] direction, params string[] colours) =>
        new(
            Svg + "linearGradient",
            new XAttribute("id", id),
            new XAttribute("x1", direction[0]),
            new XAttribute("y1", direction[1]),
            new XAttribute("x2", direction[2]),
            new XAttribute("y2", direction[3]),
            colours.Select(
                (c, i) => new XElement(Svg + "stop", new XAttribute("offset", i / 2f), new XAttribute("stop-color", c))
            )
        );

    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
