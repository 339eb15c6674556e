namespace Miner;

/// <summary>The price of the next load of crystal in the mine: nothing or an ad. None if no load is left today.</summary>
public enum PlayMineType
{
    None = 0,
    Free = 1,
    Ad = 2,
}
