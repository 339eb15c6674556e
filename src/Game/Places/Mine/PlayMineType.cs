namespace Miner;

/// <summary>How the next claim of the mine is paid for.</summary>
public enum PlayMineType
{
    None = 0,
    Free = 1,
    Ad = 2,
}
