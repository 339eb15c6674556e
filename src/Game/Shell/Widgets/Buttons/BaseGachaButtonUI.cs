using Engine;
using Localize;

namespace UI;

/// <summary>A button that summons so many at once.</summary>
public class BaseGachaButtonUI(ButtonLook look = ButtonLook.Blue) : BaseButtonUI(look)
{
    public void SetNumberOfGacha(int numberOfGacha) =>
        Text = LocalizeService.GetLocalizedString(LocalizeConstant.SUMMON, numberOfGacha);
}
