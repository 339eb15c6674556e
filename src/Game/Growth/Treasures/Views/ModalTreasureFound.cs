using Sound;
using Tutorial;

namespace Treasures;

/// <summary>
/// Presents a new treasure. The icon of the money that paid for it shakes, then the treasure appears.
/// </summary>
/// <param name="title">The title.</param>
/// <param name="hue">The colour of the modal.</param>
/// <param name="sound">The sound that is played.</param>
public abstract class ModalTreasureFound(TreasureItems items, string title, string hue, AudioClipName sound) : Modal
{
    private const float IconSize = 300;
    private const float PopTime = 0.45f;
    private const float ShakeTime = 0.075f;
    private const float ShakeDistance = 15;

    private readonly MainButton equipBtn = new(ButtonStyle.Green, Text(LocalizeConstant.EQUIP)) { Width = 540, Anchor = Anchor.Top };

    private readonly Picture moneyIcon = new(LoadSpriteService.LoadCurrencyIcon(items.Money)) { Size = IconSize, Anchor = Anchor.Middle };
    private GlowingIcon? icon;
    private Column? details;

    protected override Transition EnterTransition => Transition.FadeIn;

    private int Id => Args is [int id] ? id : items.Table[0].Id;

    public override void Initialize(object[] args)
    {
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(sound));
        if (items.GetOwnedIds().Count == 1)
        {
            TutorialHand.PointAt(this, equipBtn, TutorialHandDirection.right_up, afterFrames: 2);
        }
    }

    protected override Node Build()
    {
        equipBtn.Clicked = OnClickEquip;
        icon = new GlowingIcon(items.GetPicture(items.Find(Id)!), Palette.RewardGlow, IconSize);
        var info = new TreasureInfo(items);
        info.SetData(Id, showsNextLevel: false);
        details = new Column
        {
            Gap = 54,
            Children =
            [
                new Label(items.GetName(Id), TextStyle.Title with { Size = 60 }) { Align = TextAlign.Center },
                info,
                equipBtn,
            ],
        };
        return new ResultPanel(title, hue)
        {
            Children =
            [
                new Column
                {
                    Width = 860,
                    Anchor = Anchor.Top,
                    Margin = (0, 520, 0, 0),
                    Gap = 54,
                    Children = [new Box { Size = IconSize, Anchor = Anchor.Top, Children = [icon, moneyIcon] }, details],
                },
            ],
        };
    }

    protected override void Enabled()
    {
        details!.Alpha = 0;
        icon!.Scale = Vector2.Zero;
        moneyIcon.Animate()
            .RotateTo(ShakeDistance, ShakeTime).RotateTo(-ShakeDistance, ShakeTime)
            .RotateTo(ShakeDistance, ShakeTime).RotateTo(-ShakeDistance, ShakeTime)
            .RotateTo(0, ShakeTime)
            .Then(ShowTreasure);
    }

    private void ShowTreasure()
    {
        moneyIcon.Animate().FadeTo(0, ShakeTime);
        icon!.Animate().ScaleTo(1, PopTime, Ease.Back);
        details!.Animate().FadeTo(1, PopTime);
    }

    private void OnClickEquip()
    {
        items.Equip(Id);
        UIService.CloseModal(this);
    }
}
