namespace Community.Message;

/// <summary>The player has received the gift for joining the community.</summary>
public readonly record struct OnClickCommunity;

/// <summary>The invitation to the community was answered or closed for the first time.</summary>
public readonly record struct ShowTutCommunity;
