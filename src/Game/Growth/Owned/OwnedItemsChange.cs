namespace Owned;

/// <summary>
/// The items of a type have changed: how many there are, their levels, or what is equipped. Only for views: services
/// listen to the messages that tell what happened.
/// </summary>
public readonly record struct OwnedItemsChange(ResourceType ResourceType);
