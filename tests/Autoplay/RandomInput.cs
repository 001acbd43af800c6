using System.Numerics;
using Engine;

namespace Autoplay;

/// <summary>Clicks, drags and keys without a plan, often faster than the screens move.</summary>
internal sealed class RandomInput(Computer computer, Hand hand, Random random)
{
    private static readonly Key[] Keys =
    [
        Key.Escape,
        Key.Enter,
        Key.Tab,
        Key.Tab,
        Key.Space,
        Key.Backspace,
        Key.Left,
        Key.Right,
        Key.Up,
        Key.Down,
        Key.Digit1,
    ];

    private static readonly string[] Words = ["Robin", "7", "-1", " ", "<b>{0}", "'; --", "활과 성", new('W', 300)];
    private static readonly double[] Pauses = [0, 0, 0, 0.03, 0.03, 0.1, 0.1, 0.4];
    private static readonly double[] DoubleClickPauses = [0, 0.1, 0.2];

    private readonly Dictionary<(string?, string?, string), int> clicksByName = [];
    private Vector2 pointer;

    public void Act()
    {
        switch (random.Next(100))
        {
            case < 25 when Interface.Selected != null:
                var word = Pick(Words);
                hand.Note($"types {word}");
                computer.Type(word);
                break;
            case < 64 when PickControl() is { } control:
                Click(control);
                break;
            case < 72 when Sight.Arrow is { } arrow:
                Click(arrow);
                break;
            case < 82:
                DoubleClick();
                break;
            case < 87:
                pointer = AnyPoint();
                Note("clicks");
                computer.Click(pointer);
                break;
            case < 93:
                var key = Pick(Keys);
                hand.Note($"presses {key}");
                computer.Press(key);
                break;
            case < 97:
                Note("turns the wheel");
                computer.Game.Wheel(pointer, random.Next(-8, 5));
                break;
            case < 99:
                Note("drags");
                computer.Game.Drag(pointer, AnyPoint(), seconds: 0.1f);
                break;
            default:
                Note("holds");
                computer.Game.Drag(pointer, pointer, seconds: 1);
                break;
        }
        computer.Wait(Pick(Pauses));
    }

    /// <summary>A control in reach. Rarely clicked ones are likelier, which leads deep into the screens.</summary>
    public Box? PickControl() =>
        Sight
            .Boxes(_ => true)
            .OrderBy(box => random.NextDouble() * Math.Sqrt(1 + clicksByName.GetValueOrDefault(NameOf(box))))
            .FirstOrDefault(Sight.IsInReach);

    private void Click(Box control)
    {
        clicksByName[NameOf(control)] = clicksByName.GetValueOrDefault(NameOf(control)) + 1;
        pointer = Sight.Centre(control);
        hand.Click(control, thenWait: 0);
    }

    /// <summary>
    /// A double click on whatever was clicked last. The screen may change between its presses, but the second is meant for
    /// what the first has reached.
    /// </summary>
    private void DoubleClick()
    {
        computer.Wait(0.4); // or the first is itself the second one of an earlier click
        Note("clicks twice");
        SceneObject? reached = null;
        App.Current.Post(Look);
        computer.Game.Press(pointer);
        var meant = reached;
        if (!Input.Pressed)
            return; // it waits until a window has closed
        computer.Game.Lift(pointer);
        computer.Wait(Pick(DoubleClickPauses));
        var input = computer.Game.App.Shared<InputQueue>();
        input.Press(pointer);
        input.Lift(pointer);
        for (var frame = 0; frame < 15; frame++) // this one may wait too
        {
            App.Current.Post(Look);
            computer.Game.Frames();
            if (Input.Pressed && reached != meant)
                throw new InvalidOperationException(
                    $"A double click on {Describe(meant)} presses {Describe(reached)}."
                );
        }

        // Posted, since an answer of the server may change the screen just before the press.
        void Look() => reached = Sight.ControlAt(pointer);
    }

    // The end of the path: building all of it for every control would take longer than the game's frames.
    private static (string?, string?, string) NameOf(Box control) =>
        (control.Object.Parent?.Parent?.Name, control.Object.Parent?.Name, control.Object.Name);

    private void Note(string deed) => hand.Note($"{deed} on {Describe(Sight.FrontAt(pointer))}");

    private static string Describe(SceneObject? front) => front?.ToString() ?? "the field";

    private Vector2 AnyPoint() => new Vector2(random.NextSingle(), random.NextSingle()) * App.Current.Device.Size;

    private T Pick<T>(T[] choices) => choices[random.Next(choices.Length)];
}
