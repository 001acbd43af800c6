using Engine;

namespace Game;

/// <summary>
/// A component with one instance per game, found in the scene (even if inactive) or else created. It is destroyed with
/// its scene unless it <see cref="SurvivesScenes"/>; the next access finds or creates another.
/// </summary>
public abstract class Singleton<T> : Component
    where T : Singleton<T>, new()
{
    /// <summary>
    /// Never null. While the game quits, a destroyed instance is returned instead of creating a new one.
    /// </summary>
    public static T Instance
    {
        get
        {
            var slot = Slot;
            if (slot.Instance.IsAlive() || (App.Current.IsQuitting && slot.Instance != null))
                return slot.Instance;
            return slot.Instance = Scenes.Find<T>() ?? Make();
        }
    }

    /// <summary>Tests for an instance without creating one, for clean-up code.</summary>
    public static bool HasInstance => Slot.Instance.IsAlive();

    protected virtual bool SurvivesScenes => false;

    private static Holder Slot => App.Current.Shared<Holder>();

    public override void OnWake()
    {
        base.OnWake();
        var slot = Slot;
        if (slot.Instance.IsAlive() && slot.Instance != this)
        {
            Object.Destroy();
            return;
        }
        slot.Instance = (T)this;
        if (SurvivesScenes)
            Scenes.Keep(Object);
    }

    private static T Make() =>
        typeof(T).IsAssignableTo(typeof(ISingletonPrefab))
            ? Templates.Create<T>(typeof(T).Name)
            : new SceneObject(typeof(T).Name).Add<T>();

    private sealed class Holder
    {
        public T? Instance;
    }
}

/// <summary>Marks a singleton that is created from the template of its name when the scene has none.</summary>
public interface ISingletonPrefab;
