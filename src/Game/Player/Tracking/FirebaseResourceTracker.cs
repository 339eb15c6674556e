/*
 * Three public methods choose the event and turn the source into text; the private Log then sends
 * the same six parameters for each, so earning, buying and spending can be compared key by key.
 */
namespace Tracking;

/// <summary>Reports what players earn, buy and spend.</summary>
public static class FirebaseResourceTracker
{
    /// <summary>Rings are not reported when they are earned, only when they are bought.</summary>
    public static void LogEarnResource(ResourceItem resource, EarnSource earnSource, string? earnSourceId)
    {
        if (resource.ResourceType != ResourceType.ring)
        {
            Log(FirebaseEventName.EARN_RESOURCE, resource, earnSource.ToString(), earnSourceId);
        }
    }

    public static void LogBuyResource(ResourceItem resource, EarnSource earnSource, string? earnSourceId) =>
        Log(FirebaseEventName.BUY_RESOURCE, resource, earnSource.ToString(), earnSourceId);

    public static void LogSpendResource(ResourceItem cost, SpendSource spendSource, string? spendSourceId) =>
        Log(FirebaseEventName.SPEND_RESOURCE, cost, spendSource.ToString(), spendSourceId);

    /// <summary>
    /// The remaining value is read during this call, so it includes the change only if the caller
    /// has already applied it. The category is sent as the enum's number but the source as its
    /// member's name: renumbering ResourceType or renaming a source alters the reports.
    /// </summary>
    private static void Log(string name, ResourceItem resource, string source, string? sourceId) =>
        FirebaseEvent.Log(name, () =>
        [
            new(FirebaseParam.ITEM_CATEGORY, (long)resource.ResourceType),
            new(FirebaseParam.ITEM_ID, resource.ResourceId),
            new(FirebaseParam.SOURCE, source),
            new(FirebaseParam.SOURCE_ID, sourceId),
            new(FirebaseParam.VALUE, resource.ResourceBigNumber.GetValueInDouble()),
            new(FirebaseParam.REMAINING_VALUE,
                ResourceService.GetRemainValue(resource.ResourceType, resource.ResourceId)),
        ]);
}
