using PlayerData.Message;
using Tracking;

namespace UI;

/// <summary>The player's amount of a currency. Changes are animated, and the icon hops when there is more.</summary>
public class CurrencyMoneyIconUI : Row, ISampled
{
    private const float RollTime = 0.5f;
    private const float HopTime = 0.25f;
    private const float HopSize = 0.22f;

    private readonly MoneyType moneyType;
    private readonly bool displayInt;
    private readonly Picture icon;
    private readonly NumberLabel valueTxt = new(TextStyle.Strong);
    private BigNumber from;
    private BigNumber to;
    private float rolled = RollTime;
    private float hopElapsed = HopTime;
    private Action<bool>? onUpdateValue;
    private BigNumber coming;
    private int flyingAmounts;

    /// <param name="moneyType">The currency.</param>
    /// <param name="displayInt">Whether the number is written out, as that of gems always is.</param>
    public CurrencyMoneyIconUI(MoneyType moneyType, bool displayInt = false)
    {
        this.moneyType = moneyType;
        this.displayInt = displayInt || moneyType == MoneyType.gem;
        Width = 268;
        Height = 62;
        Background = "ui/pill";
        Padding = (64, 0, 24, 0);
        Align = Anchor.Right;
        icon = new Picture(LoadSpriteService.LoadCurrencyIcon(moneyType))
        {
            Size = 68,
            Floats = true,
            Anchor = Anchor.Left,
            Offset = new Vector2(-8, 0),
        };
        Children = [icon, valueTxt];
    }

    /// <summary>Whether the number stays as it is for now, so that it does not give away a result too early.</summary>
    public bool IsFrozen
    {
        get;
        set
        {
            field = value;
            Follow();
        }
    }

    private BigNumber Balance => PlayerService.MoneyService.GetMoney(moneyType);

    private BigNumber Arrived => Balance - coming;

    /// <summary>The number during the animation, which is fast at first and then slower.</summary>
    private BigNumber Rolling
    {
        get
        {
            var left = Math.Pow(1 - (rolled / RollTime), 3);
            return to >= from ? to - ((to - from) * left) : to + ((from - to) * left);
        }
    }

    public static Node MakeSample()
    {
        var purse = PlayerService.MoneyService;
        purse.SetMoney(MoneyType.gold, new BigNumber(UnitType.C, 999.99));
        purse.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 45_003_260));
        purse.SetMoney(MoneyType.crystal, new BigNumber(UnitType.A, 1.6));
        return new Row
        {
            Gap = 16,
            Children =
            [
                new MainCurrencyUI(),
                new CurrencyMoneyIconUI(MoneyType.crystal),
                new Button(ButtonStyle.Green)
                {
                    Size = 70,
                    Padding = (14, 10, 14, 18),
                    Children = [new Picture("icon_menu/plus")],
                    Repeat = ButtonHold.Pace,
                    Clicked = () =>
                    {
                        purse.AddMoney(MoneyType.gold, new BigNumber(UnitType.C, 1));
                        purse.AddMoney(MoneyType.gem, 50);
                        purse.SubMoney(MoneyType.crystal, new BigNumber(UnitType.normal, 35), SpendSource.none, "");
                    },
                },
            ],
        };
    }

    /// <summary>Sets an action that is told, now and after each change, whether the player has any of it.</summary>
    public void Initialize(Action<bool> callback)
    {
        onUpdateValue = callback;
        Report();
    }

    /// <summary>The place on the canvas to which coins fly.</summary>
    public Vector2 Landing => icon.Center;

    /// <summary>Leaves out an amount that the player has already got, but that still flies here as coins.</summary>
    public void AddFlyingAmount(in BigNumber value)
    {
        coming += value;
        flyingAmounts++;
    }

    /// <summary>Adds an expected amount that has arrived.</summary>
    public void Receive(in BigNumber value)
    {
        coming = --flyingAmounts > 0 ? coming - value : BigNumber.Zero;
        Follow();
    }

    protected override void Created()
    {
        WorldMessenger.Sub<MoneyType>(changed =>
        {
            if (changed == moneyType)
            {
                Follow();
            }
        }).AddTo(this);
        WorldMessenger.Sub<SelectSnapshotFinish>(Follow).AddTo(this);
    }

    protected override void Enabled()
    {
        from = to = Arrived;
        Show(to);
    }

    protected override bool Tick(float seconds)
    {
        rolled = Math.Min(rolled + seconds, RollTime);
        hopElapsed = Math.Min(hopElapsed + seconds, HopTime);
        Show(Rolling);
        icon.Scale = new Vector2(1 + (HopSize * MathF.Sin(MathF.PI * hopElapsed / HopTime)));
        return rolled < RollTime || hopElapsed < HopTime;
    }

    protected override void FinishAnimation() => Tick(RollTime);

    private void Follow()
    {
        Report();
        if (!IsEnabled || IsFrozen)
        {
            return;
        }

        from = Rolling;
        to = Arrived;
        rolled = 0;
        if (to > from && hopElapsed == HopTime)
        {
            hopElapsed = 0;
        }

        Game.Interface.Animate(this);
    }

    private void Report() => onUpdateValue?.Invoke(Balance >= BigNumber.One);

    private void Show(in BigNumber value)
    {
        if (displayInt)
        {
            valueTxt.Set((long)value.GetValueInDouble());
        }
        else
        {
            valueTxt.Set(value);
        }
    }
}
