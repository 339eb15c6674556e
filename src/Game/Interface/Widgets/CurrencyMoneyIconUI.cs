using PlayerData.Message;
using Tracking;

namespace UI;

/// <summary>The player's amount of a currency. Changes are animated, and the icon hops when the amount grows.</summary>
public class CurrencyMoneyIconUI : Row, ISampled
{
    private const float RollTime = 0.5f;
    private const float HopTime = 0.25f;
    private const float HopSize = 0.22f;

    private readonly MoneyType moneyType;
    private readonly bool showsInteger;
    private readonly Picture icon;
    private readonly NumberLabel valueTxt = new(TextStyle.Strong);
    private BigNumber rollStart;
    private BigNumber rollEnd;
    private float rollElapsed = RollTime;
    private float hopElapsed = HopTime;
    private Action<bool>? onUpdateValue;
    private BigNumber amountInFlight;
    private int flightCount;

    /// <param name="moneyType">The currency.</param>
    /// <param name="showsInteger">Whether the amount is written with all digits. For gems it always is.</param>
    public CurrencyMoneyIconUI(MoneyType moneyType, bool showsInteger = false)
    {
        this.moneyType = moneyType;
        this.showsInteger = showsInteger || moneyType == MoneyType.gem;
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

    /// <summary>Whether the shown amount doesn't change for now, so that it can't reveal a result too early.</summary>
    public bool IsFrozen
    {
        get;
        set
        {
            field = value;
            UpdateBalance();
        }
    }

    private BigNumber Balance => PlayerService.MoneyService.GetMoney(moneyType);

    private BigNumber ArrivedBalance => Balance - amountInFlight;

    /// <summary>The amount that is shown during the animation, which begins fast and slows down.</summary>
    private BigNumber RollingBalance
    {
        get
        {
            var remaining = Math.Pow(1 - (rollElapsed / RollTime), 3);
            return rollEnd >= rollStart ? rollEnd - ((rollEnd - rollStart) * remaining) : rollEnd + ((rollStart - rollEnd) * remaining);
        }
    }

    public static Node MakeSample()
    {
        var money = PlayerService.MoneyService;
        money.SetMoney(MoneyType.gold, new BigNumber(UnitType.C, 999.99));
        money.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 45_003_260));
        money.SetMoney(MoneyType.crystal, new BigNumber(UnitType.A, 1.6));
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
                        money.AddMoney(MoneyType.gold, new BigNumber(UnitType.C, 1));
                        money.AddMoney(MoneyType.gem, 50);
                        money.SubMoney(MoneyType.crystal, new BigNumber(UnitType.normal, 35), SpendSource.none, "");
                    },
                },
            ],
        };
    }

    /// <summary>Calls an action now and after each change, with whether the player has any of the currency.</summary>
    public void Initialize(Action<bool> callback)
    {
        onUpdateValue = callback;
        ReportHasMoney();
    }

    /// <summary>The point on the canvas to which coins fly.</summary>
    public Vector2 CoinTarget => icon.Center;

    /// <summary>Leaves an amount out of the shown balance until its coins have flown to the icon.</summary>
    public void AddFlyingAmount(in BigNumber value)
    {
        amountInFlight += value;
        flightCount++;
    }

    /// <summary>Shows an amount from <see cref="AddFlyingAmount"/> after its coins have arrived.</summary>
    public void RemoveFlyingAmount(in BigNumber value)
    {
        amountInFlight = --flightCount > 0 ? amountInFlight - value : BigNumber.Zero;
        UpdateBalance();
    }

    protected override void Created()
    {
        WorldMessenger.Sub<MoneyType>(changedCurrency =>
        {
            if (changedCurrency == moneyType)
            {
                UpdateBalance();
            }
        }).AddTo(this);
        WorldMessenger.Sub<SelectSnapshotFinish>(UpdateBalance).AddTo(this);
    }

    protected override void Enabled()
    {
        rollStart = rollEnd = ArrivedBalance;
        ShowValue(rollEnd);
    }

    protected override bool Tick(float seconds)
    {
        rollElapsed = Math.Min(rollElapsed + seconds, RollTime);
        hopElapsed = Math.Min(hopElapsed + seconds, HopTime);
        ShowValue(RollingBalance);
        icon.Scale = new Vector2(1 + (HopSize * MathF.Sin(MathF.PI * hopElapsed / HopTime)));
        return rollElapsed < RollTime || hopElapsed < HopTime;
    }

    protected override void FinishAnimation() => Tick(RollTime);

    private void UpdateBalance()
    {
        ReportHasMoney();
        if (!IsEnabled || IsFrozen)
        {
            return;
        }

        rollStart = RollingBalance;
        rollEnd = ArrivedBalance;
        rollElapsed = 0;
        if (rollEnd > rollStart && hopElapsed == HopTime)
        {
            hopElapsed = 0;
        }

        Game.Interface.Animate(this);
    }

    private void ReportHasMoney() => onUpdateValue?.Invoke(Balance >= BigNumber.One);

    private void ShowValue(in BigNumber value)
    {
        if (showsInteger)
        {
            valueTxt.Set((long)value.GetValueInDouble());
        }
        else
        {
            valueTxt.Set(value);
        }
    }
}
