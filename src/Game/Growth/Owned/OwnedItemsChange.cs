namespace Owned;

/// <summary>
/// Something about the things of a type has changed: how many there are, their levels, or what is equipped. For views;
/// others listen to the messages that tell what happened.
/// </summary>
public readonly record struct OwnedItemsChange(ResourceType ResourceType);
