/*
 * Shows a popup with the icon, name and description of one feature, which arrives as the only
 * argument when UnlockFeatureService queues the modal. Initialize fills the icon and labels, Build
 * arranges them in a panel coloured for the feature, and Enabled plays the sound and the medal's
 * entrance. The icon and labels are fields because Initialize and Build both work on the same
 * nodes.
 */
using SkiaSharp;
using Sound;
using UnlockFeature;

[assembly: ModalView<ModalOnUnlockFeature>(ModalType.modal_on_unlock_feature, IsQueued = true)]

namespace UnlockFeature;

/// <summary>Presents a feature that has just been unlocked.</summary>
public sealed class ModalOnUnlockFeature : Modal
{
    private const float RingSize = 404;
    private const float PopTime = 0.35f;

    private readonly Picture icon = new() { Size = 270, Anchor = Anchor.Middle };
    private readonly Label title = new(TextStyle.Title with { Size = 56 }) { Align = TextAlign.Center };
    private readonly Label content = new(TextStyle.Message with { Outline = 0.11f, LineHeight = 1.42f })
    {
        Align = TextAlign.Center,
        Wraps = true,
    };

    private readonly Box medal;

    public ModalOnUnlockFeature() => medal = new Box
    {
        Size = RingSize,
        CornerRadius = RingSize / 2,
        Fill = Palette.Ink,
        Anchor = Anchor.Top,
        Margin = (0, 658, 0, 0),
        Children =
        [
            MakeDisc(9, 0xFFFFD35A),
            MakeDisc(26, 0xFF2E2668),
            new Picture("ui/glow") { Size = 340, Anchor = Anchor.Middle, Tint = new Tint(new SKColor(0x906B72EC)) },
            icon,
        ],
    };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("expedition", FeatureType.expedition),
        new("skill", FeatureType.skill),
        new("long", FeatureType.relic_dungeon),
        new("an event", FeatureType.event_angry_giant),
    ];

    protected override Transition EnterTransition => Transition.FadeIn;

    public override void Initialize(object[] args)
    {
        // The pattern needs exactly one argument of type FeatureType. Anything else is only
        // logged, and the icon and texts stay unset.
        if (args is [FeatureType feature])
        {
            ShowFeature(feature);
        }
        else
        {
            Log.Error($"[UNLOCK FEATURE] Wrong param feature type! Error={string.Join(", ", args)}");
        }
    }

    /// <summary>
    /// Args is tested again here, so wrong arguments still give a panel, in the Home hue.
    /// </summary>
    protected override Node Build() => new ResultPanel(
        Text(LocalizeConstant.UNLOCK_NEW), Args is [FeatureType feature] ? Hues.Of(feature) : Hues.Home)
    {
        Children =
        [
            medal,
            new Column
            {
                Gap = 16,
                Width = 900,
                Anchor = Anchor.Top,
                Margin = (0, 1110, 0, 0),
                Children = [title, content],
            },
        ],
    };

    protected override void Enabled()
    {
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));
        // Starting from zero lets the medal grow on every enabling; otherwise it would still have
        // its full size from the last time.
        medal.Scale = Vector2.Zero;
        medal.Animate().ScaleTo(1, PopTime, Ease.Back);
    }

    /// <summary>
    /// Size and radius shrink together, so the shape stays a circle: an inset of 9 gives a size of
    /// 386 and a radius of 193.
    /// </summary>
    private static Node MakeDisc(float inset, uint color) => new()
    {
        Size = RingSize - (2 * inset),
        CornerRadius = (RingSize / 2) - inset,
        Fill = new SKColor(color),
        Anchor = Anchor.Middle,
    };

    private void ShowFeature(FeatureType feature)
    {
        var config = Singleton.Of<LoadResourceService>().LoadCsv<UnlockFeatureConfigData>();
        // A feature without a row in the table gets an empty icon key, but its texts are still
        // set.
        icon.Key = config.TryGetUnlockFeatureData(feature, out var data) ? data.Icon : "";
        title.Text = TextOf(LocalizeConstant.FEATURE_NAME_X, feature);
        content.Text = TextOf(LocalizeConstant.X_UNLOCK_CONTENT, feature);
    }
}
