namespace Localize;

/// <summary>The texts around tutorials.</summary>
public static partial class LocalizeConstant
{
    public const string TAP_TO_GO_ON = "tap_to_go_on";
}
