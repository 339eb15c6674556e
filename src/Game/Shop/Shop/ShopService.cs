using TimeManager;

namespace Shop;

/// <summary>What the shop offers.</summary>
public sealed class ShopService
{
    /// <summary>Until when the surprise gift is offered.</summary>
    public DateTime SurpriseGiftEnd { get; set; }

    public bool CanShowSurpriseGiftPack() => GetSurpriseGiftPackRemainTime() > 0;

    /// <summary>The seconds that are left to take the surprise gift.</summary>
    public float GetSurpriseGiftPackRemainTime() =>
        Math.Max((float)(SurpriseGiftEnd - TimeService.CurrentTime).TotalSeconds, 0);
}
