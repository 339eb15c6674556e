namespace Community.Message;

/// <summary>The gift for joining the community was taken. Published once granted.</summary>
public readonly record struct OnClickCommunity;

/// <summary>The invitation to the community was answered or closed for the first time.</summary>
public readonly record struct ShowTutCommunity;
