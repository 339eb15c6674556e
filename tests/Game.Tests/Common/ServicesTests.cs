using System.Reflection;
using AssetLoad;
using global::Utils;
using Sound;

namespace Game.Tests.Common;

public sealed class ServicesTests : IDisposable
{
    private static readonly KeyedFactory<string, Animal> Animals = new(static animal => animal.Sound)
    {
        static () => new Dog(),
        static () => new Puppy(),
        static () => new Cat(),
    };

    private readonly TestHost host = new();

    private static LoadResourceService Loader => Singleton.Of<LoadResourceService>();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Singletons_exist_once_and_a_destroyed_component_is_replaced()
    {
        Assert.Same(Singleton.Of<LoadResourceService>(), Singleton.Of<LoadResourceService>());

        var soundComponent = host.Game.Scene.Root.Add(new SceneObject("clicks")).Add(new ToggleSound());
        Assert.Same(soundComponent, SingleBehaviour.Of<ToggleSound>());
        Assert.Equal("[Singleton] ToggleSound", soundComponent.Object.Name);

        soundComponent.Object.Destroy();
        var replacement = SingleBehaviour.Of<ToggleSound>();
        Assert.True(replacement.IsAlive);
        Assert.Same(replacement, SingleBehaviour.Of<ToggleSound>());
    }

    [Fact]
    public void Factory_creates_a_new_instance_of_the_first_class_with_a_key()
    {
        Assert.IsType<Dog>(Animals.Create("woof"));
        Assert.NotSame(Animals.Create("meow"), Animals.Create("meow"));
        Assert.Null(Animals.Create("moo"));
        Assert.Equal(3, Animals.Count());
    }

    /// <summary>Finds classes that are missing in the list of their <see cref="KeyedFactory{TKey, TBase}"/>.</summary>
    [Fact]
    public void Every_subclass_is_listed_in_its_factory()
    {
        const BindingFlags staticFields = BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public;
        var factories = new[] { typeof(LoadResourceService).Assembly, typeof(ServicesTests).Assembly }
            .SelectMany(assembly => assembly.GetTypes())
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(staticFields))
            .Where(field => field.FieldType.IsGenericType && field.FieldType.GetGenericTypeDefinition() == typeof(KeyedFactory<,>))
            .ToList();
        Assert.Contains(factories, field => field.Name == nameof(Animals));
        Assert.All(factories, field =>
        {
            var baseType = field.FieldType.GetGenericArguments()[1];
            var listedClasses = ((IEnumerable<object>)field.GetValue(null)!).Select(instance => instance.GetType().Name);
            var allClasses = baseType.Assembly.GetTypes()
                .Where(type => type.IsSubclassOf(baseType) && !type.IsAbstract).Select(type => type.Name);
            Assert.Equal(allClasses.Order(), listedClasses.Order());
        });
    }

    /// <summary>Saves and reports contain these numbers, so none may be used twice.</summary>
    [Fact]
    public void No_two_members_of_an_enum_have_the_same_number() => Assert.Empty(typeof(LogicCode).Assembly.GetTypes()
        .Where(static type => type.IsEnum || type == typeof(LogicCode))
        .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public))
        .GroupBy(static name => $"{name.DeclaringType} {name.GetRawConstantValue()}", static name => name.Name)
        .Where(static names => names.Count() > 1)
        .Select(static names => $"{names.Key}: {string.Join(", ", names)}"));

    [Fact]
    public void Pictures_and_sounds_are_found_by_their_keys()
    {
        Assert.NotNull(Loader.LoadAsset<Sprite>("icon_type/" + PathService.GetRingIconType(true)));
        Assert.Null(Loader.LoadAsset<Sprite>("icon_type/nothing"));
        Assert.Same(AudioUtility.GetAudioClip(AudioClipName.button_click), AudioUtility.GetAudioClip("button_click"));
        Assert.All(Enum.GetValues<AudioClipName>(), name => Assert.NotNull(AudioUtility.GetAudioClip(name)));
        Assert.NotNull(AudioUtility.GetAudioClip(string.Format(null, AudioConstant.STICK, 3)));
        Assert.Null(AudioUtility.GetAudioClip(""));
        Assert.Throws<ArgumentNullException>("resourcePath", () => Loader.LoadAsset<Sprite>(null!));

        Assert.Equal("heroes/hero_101", Loader.LoadCharacterDataAsset("101"));
        Assert.Equal("enemies/enemy_e_gold_dungeon", Loader.LoadCharacterDataAsset("e_gold_dungeon"));
        Assert.Null(Loader.LoadCharacterDataAsset("nobody"));
        Assert.Equal("pets/pet_3", Loader.LoadPetDataAsset(3));
    }

    [Fact]
    public void Tables_are_read_only_once_even_if_requested_while_they_are_preloaded()
    {
        SlowTable.LoadCount = 0;
        var preload = Loader.PreloadCsv<SlowTable>();
        var table = Loader.LoadCsv<SlowTable>();
        Assert.True(SpinWait.SpinUntil(() => preload.IsCompletedSuccessfully, 5000));
        Assert.Same(table, Loader.LoadCsv<SlowTable>());
        Assert.Equal(1, SlowTable.LoadCount);
    }

    [Fact]
    public void Delay_in_frames_includes_the_current_frame()
    {
        var calledDelays = new List<int>();
        host.Game.Scene.Root.StartDelayMethodByFrame(0, () => calledDelays.Add(0));
        Assert.Equal([0], calledDelays);
        host.Game.Scene.Root.StartDelayMethodByFrame(1, () => calledDelays.Add(1));
        host.Game.Scene.Root.StartDelayMethodByFrame(2, () => calledDelays.Add(2));
        host.Game.RunFrame(0);
        Assert.Equal([0, 1], calledDelays);
        host.Game.RunFrame(0);
        Assert.Equal([0, 1, 2], calledDelays);
    }

    private abstract class Animal
    {
        public abstract string Sound { get; }
    }

    private class Dog : Animal
    {
        public override string Sound => "woof";
    }

    private sealed class Puppy : Dog;

    private sealed class Cat : Animal
    {
        public override string Sound => "meow";
    }

    private sealed class SlowTable : IConfigData<SlowTable>
    {
        public static int LoadCount { get; set; }

        public static SlowTable Load(Content content)
        {
            Thread.Sleep(20);
            LoadCount++;
            return new SlowTable();
        }
    }
}
