namespace ServerAdminDatabase;

/// <summary>Published when the sale times of packs have been loaded from the cloud.</summary>
public readonly record struct BundleTimesLoaded;
