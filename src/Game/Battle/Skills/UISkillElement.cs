using Direction.Message;
using Owned;
using SkiaSharp;
using UnlockFeature.Message;

namespace Skill;

/// <summary>A slot of the skill bar. Shows the skill in it, the remaining time of its cast, and its cooldown.</summary>
public sealed class UISkillElement : BaseButtonUI
{
    private const float SlotSize = 112;
    private const float CooldownInset = 9;
    private const float BorderWidth = 5;
    private const float IconCornerRadius = 16;
    private const float CastHopTime = 0.1f;
    private static readonly SKColor CooldownShade = Palette.Ink.WithAlpha(0x80);
    private static readonly SKColor CastingColor = new(0xFFFFE27A);
    private static readonly SKColor BorderColor = new(0xFF6B5F93);
    private static readonly TextStyle SecondsStyle = TextStyle.Title with { Size = 46, Outline = 0.14f };

    private readonly int slot;
    private readonly Picture icon = new() { Anchor = Anchor.Middle };
    private readonly char[] secondsText = new char[8];

    /// <param name="slot">The number of the skill slot, from 1.</param>
    public UISkillElement(int slot)
    {
        this.slot = slot;
        Size = SlotSize;
        Add(icon);
        Clicked = OnClick;
    }

    /// <summary>The id of the skill in this slot, or -1 if it is empty.</summary>
    public int SkillId { get; private set; }

    private static SkillManager Manager => SingleBehaviour.Of<SkillManager>();

    protected override void Created()
    {
        LoadData();
        WorldMessenger.Sub<UnlockNewFeatureMessage>(LoadData).AddTo(this);
        MessengerExtension.Sub(this, MessageId.skill_equipped, message =>
        {
            if (((EquipSkillMessage)message).SlotId == slot)
            {
                LoadData();
            }
        });
        MessengerExtension.Sub(this, MessageId.skill_active, skill =>
        {
            if ((int)skill == SkillId)
            {
                Animate().ScaleTo(1.14f, CastHopTime, Ease.Out).ScaleTo(1, 2 * CastHopTime);
            }
        });
    }

    // The border lights up for the remaining share of a cast, and is dark during the cooldown.
    protected override void Paint(Painter painter)
    {
        if (SkillId != OwnedConstant.NONE && Manager.GetChecker(SkillId) is { IsReady: false } checker)
        {
            var area = Area;
            area.Inflate(BorderWidth, BorderWidth);
            painter.Fill(area, BorderColor, IconCornerRadius + (2 * BorderWidth));
            painter.PushClip(area, IconCornerRadius + (2 * BorderWidth));
            painter.FillSector(new Vector2(area.MidX, area.MidY), SlotSize, startDegrees: 0, 360 * checker.CastShareLeft, CastingColor);
            painter.PopClip();
        }

        base.Paint(painter);
    }

    protected override void PaintAbove(Painter painter)
    {
        base.PaintAbove(painter);
        if (SkillId == OwnedConstant.NONE || Manager.GetChecker(SkillId) is not { } checker)
        {
            return;
        }

        var area = Area;
        area.Inflate(-CooldownInset, -CooldownInset);
        var middle = new Vector2(area.MidX, area.MidY);
        painter.PushClip(area, IconCornerRadius);
        painter.FillSector(middle, SlotSize, 360 * (1 - checker.CooldownShareLeft), 360 * checker.CooldownShareLeft, CooldownShade);
        painter.PopClip();
        if (checker.CooldownShareLeft > 0)
        {
            ((int)MathF.Ceiling(checker.RemainTime)).TryFormat(secondsText, out var length);
            painter.DrawNumber(
                secondsText.AsSpan(0, length), SecondsStyle, middle.X, middle.Y - (SecondsStyle.Size * SecondsStyle.LineHeight / 2),
                TextAlign.Center);
        }
    }

    private void LoadData()
    {
        var skills = PlayerService.SkillService.Skills;
        SkillId = skills.GetIdInSlot(slot);
        var isEmpty = SkillId == OwnedConstant.NONE;
        var isUnlocked = !isEmpty || skills.IsSlotUnlocked(slot);
        Background = LoadSpriteService.LoadHolderRaritySprite(skills.GetRarity(SkillId));
        icon.Key = !isUnlocked ? "icon_menu/lock" : isEmpty ? "icon_menu/plus" : LoadSpriteService.LoadSkillIconSquare(SkillId);
        icon.Size = SlotSize * (isEmpty ? 0.5f : 0.74f);
        icon.Alpha = isEmpty && isUnlocked ? 0.5f : 1;
    }

    private void OnClick()
    {
        var skills = PlayerService.SkillService.Skills;
        if (SkillId == OwnedConstant.NONE && !skills.IsSlotUnlocked(slot))
        {
            OwnedSlotUI.ShowUnlockCondition(skills, slot);
        }
        else if (SkillId == OwnedConstant.NONE && UIController.Screens.CurrentKey is null or ScreenType.screen_main_menu)
        {
            WorldMessenger.Pub(new GoToItemMessage(SheetType.sheet_skill, -1));
        }
        else if (SkillId == OwnedConstant.NONE || !Manager.ActiveSkill(SkillId))
        {
            ShowRefusal();
        }
    }
}
