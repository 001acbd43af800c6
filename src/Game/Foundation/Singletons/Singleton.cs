using Engine;

namespace Game;

/// <summary>
/// A manager of which the game has one: found in the scene, also when it is switched off, or else made. It ends with its
/// scene unless it <see cref="SurvivesScenes"/>; the next use then finds the new scene's one or makes another.
/// </summary>
public abstract class Singleton<T> : Component
    where T : Singleton<T>, new()
{
    /// <summary>Never none. While the game quits it may be one that has ended already: that one isn't made anew.</summary>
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

    /// <summary>For clean-up that must not bring one to life.</summary>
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

/// <summary>Marks singletons that have parts: where the scene has none, it is made from the template of its name.</summary>
public interface ISingletonPrefab;
