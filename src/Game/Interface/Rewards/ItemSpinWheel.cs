namespace UI;

/// <summary>A reward on a wheel, with a light that runs over it.</summary>
public sealed class ItemSpinWheel : Box
{
    private const float FadeTime = 0.25f;

    private readonly Picture effect = new("ui/glow") { Floats = true, Anchor = Anchor.Middle, Alpha = 0 };
    private readonly ModuleUiItemReward itemView;
    private Tween fade;

    public ItemSpinWheel(float size = 130)
    {
        Size = size;
        effect.Size = size * 1.8f;
        itemView = new ModuleUiItemReward(size);
        Children = [effect, itemView];
    }

    public void SetData(ResourceItem item) => itemView.InitData(item, isShowPreview: true);

    /// <summary>Lights it up.</summary>
    public void Select()
    {
        fade.Stop();
        effect.Alpha = 1;
    }

    /// <summary>Takes the light away, slowly or at once.</summary>
    public void UnSelect(bool isPlayAnim)
    {
        fade.Stop();
        if (isPlayAnim)
        {
            fade = effect.Animate().FadeTo(0, FadeTime);
        }
        else
        {
            effect.Alpha = 0;
        }
    }
}
