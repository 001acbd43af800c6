/*
 * Passes SDL's events on to the game, its input queue and the window's own methods. The main loop
 * calls HandleEvents once per pass before it steps the game, so the step sees all input that has
 * arrived. Handle picks one case for each event; the first that matches wins, so the order of the
 * key cases matters. Mouse and finger positions are converted to pixels from the lower left first.
 */
using System.Numerics;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <content>Translates system events into calls on the game.</content>
internal sealed unsafe partial class GameWindow
{
    /// <summary>
    /// Whether the window was minimised while the mouse button was down. Its release then goes unseen, and the next
    /// press, since the button counts as down.
    /// </summary>
    private bool missesNextPress;

    private void HandleEvents()
    {
        SDL_Event next;
        // Empties the queue, as events left over would reach the game a frame late.
        while (SDL_PollEvent(&next))
            Handle(next);
    }

    private void Handle(in SDL_Event e)
    {
        var input = app.Shared<InputQueue>();
        // SDL gives nanoseconds, the queue takes seconds. It must be set before the calls below
        // that add input.
        input.HappenedAt = e.common.timestamp / 1e9;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                app.Close();
                break;
            case SDL_EventType.SDL_EVENT_LOW_MEMORY:
                app.LowMemory.Raise();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                app.SetFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                app.SetFocus(false);
                SavePlace(); // Windows shuts down without closing the game
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                // Must come before SetVisible: IsVisible still tells the state before this event,
                // so only a window that was in view can set the flag. Because of |=, the later
                // event that shows the window again does not clear it.
                missesNextPress |=
                    app.IsVisible && (SDL_GetMouseState(null, null) & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0;
                app.SetVisible(
                    e.Type is SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN
                );
                break;
            // When pictures are drawn on demand, nothing else would repaint an uncovered window.
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                Display.RequestDraw();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED:
            case SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                NotePlace();
                break;
            // Comes also when only the density changes, for example on a move to another display.
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Resize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
            case SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                ReadRefreshRate();
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED:
                speaker.CloseIfLost();
                break;
            // SDL also reports touches as a mouse with this id. They are left out here and for the
            // button, else each touch would count twice.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when e.motion.which != SDL_TOUCH_MOUSEID:
                input.Move(Place(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN
                when e.button.Button == SDLButton.SDL_BUTTON_LEFT && e.button.which != SDL_TOUCH_MOUSEID:
                input.Press(Place(e.button.x, e.button.y));
                break;
            // After a missed press, the first release seen stands for the whole click: press and
            // lift are sent together from the same place.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
                when e.button.Button == SDLButton.SDL_BUTTON_LEFT && e.button.which != SDL_TOUCH_MOUSEID:
                if (missesNextPress && app.IsVisible)
                    input.Press(Place(e.button.x, e.button.y));
                // Cleared at each release, used or not, so that a later ordinary click is not
                // pressed twice.
                missesNextPress = false;
                input.Lift(Place(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.Wheel(Place(e.wheel.mouse_x, e.wheel.mouse_y), e.wheel.y);
                break;
            // FingerId gives 1 to int.MaxValue, so a finger never shares the mouse's pointer 0.
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                input.Press(Finger(e.tfinger), FingerId(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                input.Move(Finger(e.tfinger), FingerId(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                input.Lift(Finger(e.tfinger), FingerId(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                input.Cancel(FingerId(e.tfinger));
                break;
            // Stands before the general case, so the key that switches full screen is not pressed
            // in the game as well.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsFullScreenKey(e.key):
                // A held key repeats, which would switch back and forth.
                if (!e.key.repeat)
                    ToggleFullScreen();
                break;
            // Keys that the game does not know give Key.None and are dropped.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when Keys.From(e.key.key) is not Key.None and var key:
                input.Press(key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when Keys.From(e.key.key) is not Key.None and var key:
                input.Lift(key);
                break;
            // Typed characters come apart from the keys, as the layout or an input method may make
            // them from several presses.
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Type(e.text.GetText() ?? "");
                break;
            // The text that an input method is still composing; it may change or vanish before it
            // is typed.
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                input.Compose(e.edit.GetText() ?? "");
                break;
        }
    }

    private static bool IsFullScreenKey(in SDL_KeyboardEvent key) =>
        key.key == SDL_Keycode.SDLK_F11
        || (key.key == SDL_Keycode.SDLK_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);

    // Converts window points from the top left to pixels from the lower left.
    private Vector2 Place(float x, float y) => new(x * device.Density, device.Size.Y - y * device.Density);

    /// <summary>
    /// SDL gives fingers as fractions of the window from the top left: (0.5, 0.25) in 1920 x 1080
    /// becomes (960, 810).
    /// </summary>
    private Vector2 Finger(in SDL_TouchFingerEvent finger) =>
        new(finger.x * device.Size.X, (1 - finger.y) * device.Size.Y);

    // The mouse is pointer 0.
    private static int FingerId(in SDL_TouchFingerEvent finger) => 1 + (int)((ulong)finger.fingerID % int.MaxValue);
}
