using Character;
using Player;
using Player.Message;
using SkiaSharp;
using Sound;

namespace UI;

/// <summary>
/// A row for a stat that can be trained for gold. The longer its button is held, the more levels each step trains.
/// </summary>
public sealed class UiStatRowElement : Row
{
    private const int UPGRADES_BEFORE_STEPS_OF_10 = 100;
    private const int UPGRADES_BEFORE_STEPS_OF_100 = 1000;
    private const float HopSize = 1.25f;
    private const float HopTime = 0.1f;
    private const float FlashTime = 0.3f;

    private static readonly TextStyle ValueStyle = TextStyle.Strong with { Size = 38 };
    private static readonly TextStyle MaxLevelStyle = TextStyle.Strong with { Size = 36, Color = Palette.Gold };

    private const float BaseHeight = 108;
    private const float IconBoxSize = 84;
    private const float ButtonHeight = 86;
    private const float MaxExtraHeight = 48;

    private readonly Picture statIconImg = new() { Anchor = Anchor.Fill, Margin = 7 };
    private readonly Box iconBox;
    private readonly Box buttonBox;
    private readonly Label statNameTxt = new(TextStyle.Strong);
    private readonly NumberLabel levelTxt = new(TextStyle.Secondary);
    private readonly Label unlockRequireTxt = new(TextStyle.Secondary);
    private readonly NumberLabel statToTxt = new(ValueStyle) { Align = TextAlign.Right };
    private readonly NumberLabel gainTxt = new(TextStyle.Secondary with { Color = Palette.Good }) { Align = TextAlign.Right };
    private readonly Column values;
    private readonly SpentButtonHoldUI upgradeBtn = new(MoneyType.gold) { Anchor = Anchor.Fill };
    private readonly Label maxBtn = new(Text(LocalizeConstant.MAX), MaxLevelStyle)
    {
        Align = TextAlign.Center,
    };

    private readonly Picture lockObj = new("icon_menu/lock") { Size = 68, Anchor = Anchor.Middle };
    private readonly Node highLightObj = new()
    {
        Floats = true,
        Anchor = Anchor.Fill,
        Margin = (0, 0, 0, 6),
        Fill = new SKColor(0x50D6FF9E),
        CornerRadius = 22,
        Active = false,
    };

    private readonly string levelFormat = Text(LocalizeConstant.LV_X);
    private BigNumber currentCost;
    private int upgradeCount;
    private int levelAdd = 1;

    public UiStatRowElement()
    {
        Height = MinHeight = BaseHeight;
        Grow = 1;
        Padding = (12, 9, 18, 15);
        Gap = 20;
        Background = "ui/row";
        upgradeBtn.Clicked = OnClickUpgrade;
        upgradeBtn.Released = OnRelease;
        Children =
        [
            highLightObj,
            iconBox = new Box { Background = "ui/well", Children = [statIconImg] },
            new Column { Grow = 1, Align = Anchor.Left, Children = [statNameTxt, levelTxt, unlockRequireTxt] },
            values = new Column { Align = Anchor.Right, Children = [statToTxt, gainTxt] },
            buttonBox = new Box { Width = 282, Align = Anchor.Middle, Children = [upgradeBtn, maxBtn, lockObj] },
        ];
    }

    /// <summary>The stat that this row trains.</summary>
    public StatType StatType { get; private set; }

    /// <summary>The button, for the tutorial hand to point at.</summary>
    public Node UpgradeButton => upgradeBtn;

    private static PlayerStatsService Stats => PlayerService.PlayerStatsService;

    /// <summary>
    /// Shows a stat. If the button is held, it must be pressed again, as the row may have shown another stat before.
    /// </summary>
    public void Initialize(StatType statType)
    {
        StatType = statType;
        statIconImg.Key = LoadSpriteService.LoadStatIcon(statType);
        statNameTxt.Text = Text(statType.ToString());
        unlockRequireTxt.Text = statType switch
        {
            StatType.double_shot => Text(LocalizeConstant.REQUIRE_ATTACK_SPEED_MAX_LEVEL),
            StatType.triple_shot => Text(LocalizeConstant.REQUIRE_DOUBLE_SHOOT_MAX_LEVEL),
            _ => "",
        };
        LoadChangeInfo();
        ResetUpgradeCount();
        upgradeBtn.StopHolding();
    }

    protected override void Created()
    {
        WorldMessenger.Sub<MoneyType>(changed =>
        {
            if (changed == MoneyType.gold && IsEnabled)
            {
                LoadUpgradeBtn();
            }
        }).AddTo(this);
        WorldMessenger.Sub<PlayerStatEnhanceMessage>(message =>
        {
            if (message.StatType == StatType)
            {
                LoadChangeInfo();
            }
        }).AddTo(this);
        WorldMessenger.Sub<PlayerStatChange>(() =>
        {
            if (IsEnabled)
            {
                LoadChangeInfo();
            }
        }).AddTo(this);
    }

    // Rows grow with the height of the panel. The icon and the button grow with them.
    protected override void ArrangeContent()
    {
        var extraHeight = Math.Clamp(Extent.Y - BaseHeight, 0, MaxExtraHeight);
        iconBox.Size = IconBoxSize + extraHeight;
        buttonBox.Height = ButtonHeight + extraHeight;
        base.ArrangeContent();
    }

    private void LoadChangeInfo()
    {
        var isUnlocked = Stats.IsUnlockStat(StatType);
        var isMax = Stats.IsMaxLevel(StatType);
        levelTxt.Set(string.Format(null, levelFormat, Stats.GetStatLevel(StatType)));
        statToTxt.Set(Stats.GetValueText(StatType));
        gainTxt.Set(Stats.GetGainText(StatType));
        currentCost = Stats.GetCostEnhance(StatType);
        LoadUpgradeBtn();
        levelTxt.Active = values.Active = isUnlocked;
        gainTxt.Active = !isMax;
        unlockRequireTxt.Active = lockObj.Active = !isUnlocked;
        upgradeBtn.Active = isUnlocked && !isMax;
        maxBtn.Active = isUnlocked && isMax;
        statNameTxt.Alpha = statIconImg.Alpha = isUnlocked ? 1 : 0.5f;
    }

    private void LoadUpgradeBtn() =>
        upgradeBtn.SetData(currentCost, PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.gold, currentCost));

    private void OnClickUpgrade()
    {
        if (!PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.gold, currentCost))
        {
            upgradeBtn.StopHolding();
            if (upgradeCount > 0)
            {
                // No message: the player has held the button until the gold was spent, and knows why it stops.
                return;
            }

            upgradeBtn.ShowRefusal();
            UIService.ShowLogicCodePopup(LogicCode.NOT_ENOUGH_RESOURCES);
            return;
        }

        highLightObj.Active = true;
        highLightObj.Alpha = 1;
        highLightObj.Animate().FadeTo(0, FlashTime).Then(() => highLightObj.Active = false);
        statIconImg.Animate().ScaleTo(HopSize, HopTime).ScaleTo(1, HopTime);
        if (Stats.OnStatEnhance(StatType, levelAdd))
        {
            upgradeCount++;
            levelAdd = upgradeCount >= UPGRADES_BEFORE_STEPS_OF_100 ? 100 : upgradeCount >= UPGRADES_BEFORE_STEPS_OF_10 ? 10 : levelAdd;
        }
        else
        {
            upgradeBtn.StopHolding();
        }

        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.enhance_stat));
    }

    private void OnRelease()
    {
        UIService.ShowToastPowerChange(Stats.GetPower());
        ResetUpgradeCount();
    }

    private void ResetUpgradeCount()
    {
        upgradeCount = 0;
        levelAdd = 1;
    }
}
