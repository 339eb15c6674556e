namespace ServerAdminDatabase;

/// <summary>The collection in the cloud that holds the schedules of events and sales.</summary>
public static class ServerAdminConstant
{
    public const string SERVER_ADMIN_COLLECTION_NAME = "server_admin";
}

/// <summary>The names of the documents with the schedules of events and sales.</summary>
public static class ServerAdminDocumentName
{
    public const string EVENT_TIMES = "event_times";
    public const string SHOP_BUNDLE_TIMES = "shop_bundle_times";
}

/// <summary>The keys in the documents with the schedules of events and sales.</summary>
public static class ServerAdminTag
{
    public const string EVENTS = "events";
    public const string FIRST_SEASON = "first_season";
    public const string SEASON_DURATION = "season_duration";
    public const string IS_ACTIVE = "is_active";
    public const string IS_LOOP = "is_loop";
    public const string BUNDLE_TIME = "bundle_times";
    public const string EVENT_TYPE = "event_type";
    public const string PACK_TYPE = "pack_type";
    public const string DURATION = "duration";
    public const string START_TIME = "start_time";
    public const string INTERVAL = "interval";
}
