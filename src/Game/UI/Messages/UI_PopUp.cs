namespace Game;

/// <summary>A message box that closes without animation.</summary>
public sealed class UI_PopUp : MessageBox<UI_PopUp>
{
    protected override void Close(Action then)
    {
        Object.Destroy();
        then();
    }
}
