using Engine;
using Money;
using Resource;
using SkiaSharp;
using Utils;

namespace UI;

/// <summary>A button with a price. One too high is red on grey; a tap still reaches the owner, who tells the player.</summary>
public class SpentButtonUI : BaseButtonUI
{
    private static readonly TextStyle Enough = TextStyle.Button;
    private static readonly TextStyle NotEnough = Enough with { Color = new SKColor(0xFFFF8A80) };

    private readonly Picture moneyIcon = new() { Size = 50 };
    private readonly NumberLabel quantity = new(Enough);

    /// <param name="money">What is paid with, if an icon shall say so.</param>
    /// <param name="text">What is bought, if the price alone does not tell.</param>
    /// <param name="look">Its colour while the price can be paid.</param>
    public SpentButtonUI(MoneyType money = MoneyType.none, string text = "", ButtonLook look = ButtonLook.Green)
        : base(look, text)
    {
        SetMoneyIcon(money);
        Add(moneyIcon);
        Add(quantity);
    }

    /// <summary>Whether the price stands below the text, for buttons that are narrow.</summary>
    public bool IsStacked
    {
        init
        {
            if (value && Find<Label>() is { } label)
            {
                label.Style = TextStyle.Button with { Size = 28 };
                moneyIcon.Size = 34;
                Add(new Column
                {
                    Align = Anchor.Middle,
                    Gap = -6,
                    Children = [label, new Row { Gap = 6, Children = [moneyIcon, quantity] }],
                });
            }
        }
    }

    public void SetMoneyIcon(MoneyType moneyType)
    {
        moneyIcon.Key = LoadSpriteService.LoadCurrencyIcon(moneyType);
        moneyIcon.Active = moneyIcon.Key.Length > 0;
    }

    /// <summary>Shows a price, and whether it can be paid. That never keeps the button from being tapped.</summary>
    /// <param name="price">How much.</param>
    /// <param name="canInteractable">Whether the button looks open.</param>
    /// <param name="changeColor">Whether the price is red; if not given, when the button looks closed.</param>
    public void SetData(in BigNumber price, bool canInteractable, bool? changeColor = null)
    {
        quantity.Set(price);
        Show(canInteractable, changeColor);
    }

    /// <inheritdoc cref="SetData(in BigNumber, bool, bool?)"/>
    public void SetData(int price, bool canInteractable, bool? changeColor = null)
    {
        quantity.Set(price);
        Show(canInteractable, changeColor);
    }

    /// <inheritdoc cref="SetData(in BigNumber, bool, bool?)"/>
    public void SetData(string price, bool canInteractable, bool? changeColor = null)
    {
        quantity.Set(price);
        Show(canInteractable, changeColor);
    }

    private void Show(bool isOpen, bool? isRed)
    {
        quantity.Style = isRed ?? !isOpen ? NotEnough : Enough;
        SetSprite(isOpen);
    }
}
