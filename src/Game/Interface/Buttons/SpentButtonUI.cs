namespace UI;

/// <summary>A button with a price. If the player can't pay it, it is red on grey, but clicks still work.</summary>
public class SpentButtonUI : BaseButtonUI, ISampled
{
    private readonly Picture moneyIcon = new() { Size = 50 };
    private readonly NumberLabel quantity = new(TextStyle.Button);
    private TextStyle affordableStyle = TextStyle.Button;
    private TextStyle unaffordableStyle = TextStyle.Button with { Color = Palette.Warning };

    /// <param name="money">The currency whose icon is shown, or none.</param>
    /// <param name="text">The text beside the price, or an empty one.</param>
    /// <param name="style">The colour of the button while the price can be paid.</param>
    public SpentButtonUI(MoneyType money = MoneyType.none, string text = "", ButtonStyle style = ButtonStyle.Green)
        : base(style, text)
    {
        SetMoneyIcon(money);
        Add(moneyIcon);
        Add(quantity);
    }

    /// <summary>Whether the price is below the text, for narrow buttons.</summary>
    public bool IsStacked
    {
        init
        {
            if (value)
            {
                StackedFontSize = 27;
            }
        }
    }

    /// <summary>The font size of the text and of the price below it, for buttons with room for larger ones.</summary>
    public float StackedFontSize
    {
        init
        {
            if (Find<Label>() is { } label)
            {
                affordableStyle = TextStyle.Button with { Size = value, LineHeight = 1.2f };
                unaffordableStyle = affordableStyle with { Color = Palette.Warning };
                label.Style = quantity.Style = affordableStyle;
                moneyIcon.Size = MathF.Round(value * 1.2f);
                Add(new Column
                {
                    Align = Anchor.Middle,
                    Children = [label, new Row { Gap = 4, Children = [moneyIcon, quantity] }],
                });
            }
        }
    }

    public static Node MakeSample()
    {
        var affordableButton = new SpentButtonHoldUI(MoneyType.gold) { Grow = 1, Height = 92 };
        affordableButton.SetData(new BigNumber(UnitType.A, 2.1), true);
        var unaffordableButton = new SpentButtonUI(MoneyType.gold) { Grow = 1, Height = 92 };
        unaffordableButton.SetData(new BigNumber(UnitType.C, 999.99), false);
        var summonButton = new SpentButtonUI(MoneyType.gem, Text(LocalizeConstant.SUMMON, 35))
        {
            Grow = 1,
            Height = 92,
            IsStacked = true,
        };
        summonButton.SetData(300, true);
        var mineButton = new MineClaimButton { Grow = 1.4f, Height = 92 };
        mineButton.SetQuantity(320);
        return new Row { Gap = 16, Children = [affordableButton, unaffordableButton, summonButton, mineButton] };
    }

    public void SetMoneyIcon(MoneyType moneyType)
    {
        moneyIcon.Key = LoadSpriteService.LoadCurrencyIcon(moneyType);
        moneyIcon.Active = moneyIcon.Key.Length > 0;
    }

    /// <summary>Shows a price, and whether it can be paid. The button can be clicked in any case.</summary>
    /// <param name="price">The price.</param>
    /// <param name="canInteractable">Whether the button looks enabled.</param>
    /// <param name="changeColor">Whether the price is red. If null, it is when the button looks disabled.</param>
    public void SetData(in BigNumber price, bool canInteractable, bool? changeColor = null)
    {
        quantity.Set(price.RoundUp());
        ShowState(canInteractable, changeColor);
    }

    /// <inheritdoc cref="SetData(in BigNumber, bool, bool?)"/>
    public void SetData(int price, bool canInteractable, bool? changeColor = null)
    {
        quantity.Set(price);
        ShowState(canInteractable, changeColor);
    }

    /// <inheritdoc cref="SetData(in BigNumber, bool, bool?)"/>
    public void SetData(string price, bool canInteractable, bool? changeColor = null)
    {
        quantity.Set(price);
        ShowState(canInteractable, changeColor);
    }

    private void ShowState(bool isEnabled, bool? isRed)
    {
        quantity.Style = isRed ?? !isEnabled ? unaffordableStyle : affordableStyle;
        SetSprite(isEnabled);
        if (!isEnabled)
        {
            // Ends the repeated clicks if the player still holds the button when the money is spent. The next click
            // would only tell the player that money is missing.
            StopHolding();
        }
    }
}
