using UnlockFeature.Message;

namespace UnlockFeature;

/// <summary>A lock over the button of a locked feature. A click on it shows what unlocks the feature.</summary>
public class UIUnlockFeature : BaseButtonUI
{
    private const float LockedAlpha = 0.4f;
    private const float UnlockAnimationTime = 0.4f;

    private readonly Picture lockImage = new("icon_menu/lock") { Size = 60 };
    private readonly Label localizedUnlockTxt = new(TextStyle.Strong)
    {
        Align = TextAlign.Center,
        Wraps = true,
    };

    private FeatureType featureType;

    public UIUnlockFeature(FeatureType featureType)
    {
        this.featureType = featureType;
        Floats = true;
        Anchor = Anchor.Fill;
        Order = 50;
        Clicked = OnClickBtn;
    }

    /// <summary>The part of the button that is dimmed while the feature is locked.</summary>
    public Node? DimmedNode { get; init; }

    public float LockSize
    {
        init => lockImage.Size = value;
    }

    /// <summary>Whether a text on the lock says what unlocks the feature.</summary>
    public bool ShowsReason { get; init; }

    /// <summary>Whether the text is beside the lock instead of below it.</summary>
    public bool IsHorizontal { get; init; }

    public bool IsLocked => !Singleton.Of<UnlockFeatureService>().IsUnlocked(featureType);

    /// <summary>The text that says what unlocks the feature.</summary>
    protected string Reason => Singleton.Of<UnlockFeatureService>().GetUnlockFeatureData(featureType).UnlockLocalizedMessage;

    /// <summary>Uses the lock for another feature from now on.</summary>
    public void ChangeFeatureType(FeatureType newFeatureType)
    {
        featureType = newFeatureType;
        LoadFeatureUnlock();
    }

    /// <summary>Shows the lock, or hides it if the feature is unlocked.</summary>
    public void LoadFeatureUnlock()
    {
        Visible = Interactable = Touchable = IsLocked;
        Alpha = 1;
        lockImage.Scale = Vector2.One;
        localizedUnlockTxt.Active = ShowsReason && Visible;
        localizedUnlockTxt.Text = localizedUnlockTxt.Active ? Reason : "";
        DimmedNode?.Alpha = Visible ? LockedAlpha : 1;
        OnLoadFeatureUnlock(!Visible);
    }

    /// <summary>Called when the lock is shown or hidden. Subclasses change other parts of the button here.</summary>
    protected virtual void OnLoadFeatureUnlock(bool unlocked)
    {
    }

    protected override void Created()
    {
        Add<LinearLayout>(IsHorizontal
            ? new Row { Gap = 16, Children = [lockImage, localizedUnlockTxt] }
            : new Column { Align = Anchor.Middle, Children = [lockImage, localizedUnlockTxt] });
        WorldMessenger.Sub<UnlockNewFeatureMessage>(message =>
        {
            if (IsEnabled && message.FeatureTypes.Contains(featureType))
            {
                UnlockAfterPopups().Forget();
            }
        }).AddTo(this);
    }

    protected override void Enabled() => LoadFeatureUnlock();

    private void OnClickBtn() => UIService.ShowToastNotification(Reason);

    private async Task UnlockAfterPopups()
    {
        // The lock already lets clicks through to the button below, although it is still visible for a moment.
        Interactable = Touchable = false;

        // The popup about the new feature is queued after this message. The lock opens once the player has closed it.
        await GameTask.NextFrame(Lifetime);
        await GameTask.Until(static () => PopupQueue.IsIdle, Lifetime);
        if (Visible && !IsLocked)
        {
            PlayUnlocking();
        }
    }

    private void PlayUnlocking()
    {
        DimmedNode?.Alpha = 1;
        OnLoadFeatureUnlock(true);
        lockImage.Animate().ScaleTo(1.8f, UnlockAnimationTime, Ease.Out);
        Animate().FadeTo(0, UnlockAnimationTime).Then(LoadFeatureUnlock);
    }
}
