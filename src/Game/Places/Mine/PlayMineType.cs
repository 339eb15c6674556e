namespace Miner;

/// <summary>What the next load of crystal in the mine costs: nothing or an ad. None if no load is left today.</summary>
public enum PlayMineType
{
    None = 0,
    Free = 1,
    Ad = 2,
}
