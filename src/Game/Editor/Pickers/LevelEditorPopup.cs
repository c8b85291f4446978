namespace Tumblebox;

/// <summary>A window of the level editor: quiet, and closed by Escape.</summary>
public abstract class LevelEditorPopup : Popup
{
    public override string showSoundID => "";
    public override string hideSoundID => "";

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name == CLOSE_BUTTON)
            Close(true);
    }
}
