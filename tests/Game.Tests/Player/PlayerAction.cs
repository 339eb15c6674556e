using System.Linq.Expressions;
using System.Reflection;
using System.Text;
using Ads;
using Gameplay;
using Gameplay.Dungeon;
using IAP;
using Mail;
using MiniGame;
using Platform;
using PlayerData.Message;
using QuestBase;

namespace Game.Tests.Player;

/// <summary>A public method by which the player does something, found by reflection in any service.</summary>
/// <remarks>Covers new features without changes here: all services of the game, and their parts.</remarks>
internal sealed record PlayerAction(object Service, MethodInfo Method)
{
    // Methods whose names begin like this are no actions of the player: they return, prepare or forward something, or
    // are for developers.
    private static readonly string[] PrefixesOfOtherMethods =
    [
        "Is", "Can", "Has", "Have", "Find", "Show", "Check", "Max", "Random", "Draw",
        "Cheat", "Init", "Update", "Push", "Refresh", "Reload", "Calculate", "Count",
    ];

    // Gifts along a progress bar, which are claimed by the number that they require.
    private static IEnumerable<BonusReward> Gifts => PlayerServices().SelectMany(static service => service.GetType().GetProperties()
        .Where(static bar => typeof(IEnumerable<BonusReward>).IsAssignableFrom(bar.PropertyType))
        .SelectMany(bar => (IEnumerable<BonusReward>)bar.GetValue(service)!));

    /// <summary>All saved collections that exist now.</summary>
    public static IEnumerable<BasePlayerComponent> Collections => Savers.Select(FindCollection).OfType<BasePlayerComponent>();

    /// <summary>The counts of watched ads in all collections.</summary>
    public static IEnumerable<DailyAds> DailyAds => Collections.SelectMany(static data => data.GetType().GetProperties()
        .Where(static property => property.PropertyType == typeof(DailyAds)).Select(property => (DailyAds)property.GetValue(data)!));

    private static IEnumerable<SaveLoadService> Savers => typeof(PlayerSaveLoadService).GetProperties()
        .Select(static saver => saver.GetValue(Singleton.Of<PlayerSaveLoadService>())).OfType<SaveLoadService>();

    /// <summary>Returns all services, and the objects in their properties that have actions.</summary>
    public static IReadOnlyList<object> Services()
    {
        var services = typeof(PlayerService).GetProperties().Select(static property => property.GetValue(null)!)
            .Where(static service => service is not bool).Union(PlayerServices()).ToList();
        for (var i = 0; i < services.Count; i++)
        {
            services.AddRange(services[i].GetType().GetProperties()
                .Where(static part => part.SetMethod is null && part.GetIndexParameters().Length == 0 &&
                    FindActions(part.PropertyType).Any())
                .Select(part => part.GetValue(services[i])).OfType<object>().Where(part => !services.Contains(part)).ToArray());
        }

        return services;
    }

    public static PlayerAction[] All() =>
        [.. Services().SelectMany(static service => FindActions(service.GetType()).Select(method => new PlayerAction(service, method)))];

    /// <summary>Returns the content of all collections as it would be saved now.</summary>
    public static Dictionary<SaveLoadService, string> TakeSnapshot()
    {
        // The first call of this method changes the quest that it returns. Called before each snapshot, so that the
        // change is not taken for that of an action.
        PlayerService.WorldLandService.GetWorldQuest();
        return Savers.ToDictionary(static saver => saver, static saver =>
            FindCollection(saver) is { } data ? Encoding.UTF8.GetString(SavedFields.Write(data, forDevice: true)) : "");
    }

    /// <summary>Restores the content of collections, as when the player chooses another save.</summary>
    public static void Restore(Dictionary<SaveLoadService, string> snapshot)
    {
        foreach (var (saver, text) in snapshot)
        {
            var readMethod = typeof(SavedFields).GetMethod(nameof(SavedFields.Read))!
                .MakeGenericMethod(saver.GetType().GetGenericArguments());
            var data = text.Length > 0 ? readMethod.Invoke(null, [DocumentJson.Read(text)]) : null;
            saver.GetType().GetMethod("SaveData")!.Invoke(saver, [data]);
        }

        WorldMessenger.Pub(default(SelectSnapshotFinish));
    }

    public override string ToString() => $"{Service.GetType().Name}.{Method.Name}";

    /// <summary>Returns random arguments for the method, or null if there is no suitable value for one of them now.</summary>
    public object?[]? FindArguments(Random random)
    {
        var parameters = Method.GetParameters();
        var arguments = Array.ConvertAll(parameters, parameter => MakeArgument(parameter, random));
        return arguments.Zip(parameters).All(static pair => pair.First is not null || pair.Second.IsOut) ? arguments : null;
    }

    /// <summary>Calls the method. Returns its result, or null if it did not accept the arguments.</summary>
    public object? Invoke(object?[] arguments)
    {
        try
        {
            return Method.Invoke(Service, [.. arguments]) ?? "done";
        }
        catch (TargetInvocationException)
        {
            return null;
        }
    }

    // The services are found by their type, as PlayerService has no property for the services of events.
    private static IEnumerable<object> PlayerServices() => typeof(PlayerService).Assembly.GetTypes()
        .Where(static type => !type.IsAbstract && IsPlayerService(type))
        .Select(static type => typeof(Singleton).GetMethod(nameof(Singleton.Of))!.MakeGenericMethod(type).Invoke(null, null)!);

    private static bool IsPlayerService(Type type) => type.BaseType is { } parent &&
        (IsPlayerService(parent) || (parent.IsGenericType && parent.GetGenericTypeDefinition() == typeof(PlayerServiceBase<>)));

    private static BasePlayerComponent? FindCollection(SaveLoadService saver) =>
        (BasePlayerComponent?)saver.GetType().GetProperty("SnapshotFromDevice")!.GetValue(saver);

    // Records, which have a method named <Clone>$, only hold data.
    private static IEnumerable<MethodInfo> FindActions(Type type) =>
        type.Assembly != typeof(PlayerService).Assembly || !type.IsClass || type.GetMethod("<Clone>$") is not null ? []
        : type.GetMethods(BindingFlags.Public | BindingFlags.Instance).Where(static method =>
            !method.IsSpecialName && method.GetBaseDefinition().DeclaringType != typeof(object) &&
            (method.Name == "CheckIn" || !Array.Exists(PrefixesOfOtherMethods, method.Name.StartsWith)) &&
            (method.ReturnType == typeof(void) || typeof(ResultCode).IsAssignableFrom(method.ReturnType) ||
             !method.Name.StartsWith("Get")));

    private static object? MakeArgument(ParameterInfo parameter, Random random)
    {
        var type = parameter.ParameterType;
        if (typeof(Delegate).IsAssignableFrom(type))
        {
            var invokeMethod = type.GetMethod("Invoke")!;
            return Expression.Lambda(type, Expression.Default(invokeMethod.ReturnType), invokeMethod.GetParameters()
                .Select(static argument => Expression.Parameter(argument.ParameterType))).Compile();
        }

        return type.Name switch
        {
            nameof(Int32) when parameter.Name!.StartsWith("hero", StringComparison.Ordinal) => random.Next(101, 113),
            nameof(Int32) when parameter.Name.Contains("equire") => Pick(Gifts.Select(static gift => (object)gift.RequiredCount)),
            nameof(Int32) => random.Next(1, random.Next(3) switch { 0 => 8, 1 => 40, _ => 200 }),
            nameof(Int64) => Pick(PlayerService.RingService.GetAllRings().Select(static ring => (object)ring.Id)),
            nameof(GameplayMode) => Pick(DungeonKind.All.Select(static dungeon => (object)dungeon.Mode)),
            nameof(Boolean) => random.Next(2) == 0,
            nameof(BigNumber) => new BigNumber(UnitType.normal, random.Next(1, 9)),
            nameof(String) => Pick(Singleton.Of<IAPService>().Products.GetAllProducts().Select(static product => product.GameProductId)),
            nameof(Letter) => Pick(PlayerService.MailService.GetMails()),
            nameof(PlayerQuestBase) => Pick(PlayerService.QuestService.DailyQuestService.GetDailyQuests()),
            nameof(RingDungeonCardData) => Pick(PlayerService.DungeonService.RingRun?.RingDungeonCards ?? []),
            nameof(Array2DIndex) => Pick(Array2DIndex.All.Cast<object>()),
            _ when type == typeof(IReadOnlyList<int>) => new[] { 101, 102 },
            _ => type.IsEnum ? Pick(Enum.GetValues(type).Cast<object>()) : null,
        };

        object? Pick(IEnumerable<object> values) =>
            values.ToArray() is { Length: > 0 } options ? options[random.Next(options.Length)] : null;
    }
}
