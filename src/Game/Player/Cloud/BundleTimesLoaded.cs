namespace ServerAdminDatabase;

/// <summary>The cloud has told when packs are on sale.</summary>
public readonly record struct BundleTimesLoaded;
