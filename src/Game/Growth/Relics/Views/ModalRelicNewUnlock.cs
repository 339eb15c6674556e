using Treasures;
using Tutorial;

[assembly: ModalView<ModalRelicNewUnlock>(ModalType.modal_relic_new_unlocked, Waits = true)]

namespace UI;

/// <summary>Presents a relic that was just found.</summary>
public sealed class ModalRelicNewUnlock : Modal
{
    private const float IconSize = 300;
    private const float PopTime = 0.45f;
    private const float ShakeTime = 0.075f;
    private const float Shake = 15;

    private readonly BaseButtonUI equipBtn = new(ButtonLook.Green, Text(LocalizeConstant.EQUIP))
    {
        Width = 540,
        Height = 116,
        Anchor = Anchor.Top,
    };

    private readonly Picture urn = new(LoadSpriteService.LoadCurrencyIcon(MoneyType.relic)) { Size = IconSize, Anchor = Anchor.Middle };
    private GlowingIcon? relicIcon;
    private Column? about;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first", 102) { Prepare = static () => PlayerService.RelicService.CheatFind(102) },
        new("another", 118) { Prepare = static () => PlayerService.RelicService.CheatFindAll() },
    ];

    protected override Transition Coming => Transition.FadeIn;

    private static TreasureItems Relics => PlayerService.RelicService.Relics;

    private int RelicId => Args is [int id] ? id : Relics.Table[0].Id;

    public override void Initialize(object[] args)
    {
        if (Relics.GetOwned().Count == 1)
        {
            TutorialHand.PointAt(this, equipBtn, TutorialHandDirection.right_up, afterFrames: 2);
        }
    }

    protected override Node Build()
    {
        equipBtn.Clicked = OnClickEquip;
        relicIcon = new GlowingIcon(Relics.Picture(Relics.Find(RelicId)!), Palette.Shine, IconSize);
        var info = new TreasureInfo(Relics);
        info.SetData(RelicId, showsNext: false);
        about = new Column
        {
            Gap = 54,
            Children =
            [
                new Label(Relics.GetName(RelicId), TextStyle.Title with { Size = 60 }) { Align = TextAlign.Center },
                info,
                equipBtn,
            ],
        };
        return new ResultPanel(Text(LocalizeConstant.RELIC_FOUND))
        {
            Children =
            [
                new Column
                {
                    Width = 860,
                    Anchor = Anchor.Top,
                    Margin = (0, 520, 0, 0),
                    Gap = 54,
                    Children =
                    [
                        new Box { Size = IconSize, Anchor = Anchor.Top, Children = [relicIcon, urn] },
                        about,
                    ],
                },
            ],
        };
    }

    protected override void Enabled()
    {
        about!.Alpha = 0;
        relicIcon!.Scale = Vector2.Zero;
        urn.Animate()
            .TurnTo(Shake, ShakeTime).TurnTo(-Shake, ShakeTime).TurnTo(Shake, ShakeTime).TurnTo(-Shake, ShakeTime).TurnTo(0, ShakeTime)
            .Then(ShowRelic);
    }

    // It falls out of the urn.
    private void ShowRelic()
    {
        urn.Animate().FadeTo(0, ShakeTime);
        relicIcon!.Animate().ScaleTo(1, PopTime, Ease.Back);
        about!.Animate().FadeTo(1, PopTime);
    }

    private void OnClickEquip()
    {
        Relics.Wear(RelicId);
        UIService.CloseModal(this);
    }
}
