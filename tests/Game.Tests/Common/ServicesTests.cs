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

    private readonly Stage stage = new();

    private static LoadResourceService Loader => Singleton.Of<LoadResourceService>();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void There_is_one_of_each_single_and_a_lost_one_is_replaced()
    {
        Assert.Same(Singleton.Of<LoadResourceService>(), Singleton.Of<LoadResourceService>());

        var found = stage.Game.Scene.Root.Add(new SceneObject("clicks")).Add(new ToggleSound());
        Assert.Same(found, SingleBehaviour.Of<ToggleSound>());
        Assert.Equal("[Singleton] ToggleSound", found.Object.Name);

        found.Object.Destroy();
        var next = SingleBehaviour.Of<ToggleSound>();
        Assert.True(next.IsAlive);
        Assert.Same(next, SingleBehaviour.Of<ToggleSound>());
    }

    [Fact]
    public void A_family_makes_a_new_one_of_the_first_class_with_a_key()
    {
        Assert.IsType<Dog>(Animals.Create("woof"));
        Assert.NotSame(Animals.Create("meow"), Animals.Create("meow"));
        Assert.Null(Animals.Create("moo"));
        Assert.Equal(3, Animals.Count());
    }

    /// <summary>Finds classes that belong to a family but are missing in its list.</summary>
    [Fact]
    public void Every_class_of_a_family_is_listed()
    {
        const BindingFlags statics = BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public;
        var families = new[] { typeof(LoadResourceService).Assembly, typeof(ServicesTests).Assembly }
            .SelectMany(assembly => assembly.GetTypes())
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(statics))
            .Where(field => field.FieldType.IsGenericType && field.FieldType.GetGenericTypeDefinition() == typeof(KeyedFactory<,>))
            .ToList();
        Assert.Contains(families, field => field.Name == nameof(Animals));
        Assert.All(families, field =>
        {
            var root = field.FieldType.GetGenericArguments()[1];
            var listed = ((IEnumerable<object>)field.GetValue(null)!).Select(one => one.GetType().Name);
            var all = root.Assembly.GetTypes().Where(type => type.IsSubclassOf(root) && !type.IsAbstract).Select(type => type.Name);
            Assert.Equal(all.Order(), listed.Order());
        });
    }

    /// <summary>These numbers are saved and reported, so none may be used twice.</summary>
    [Fact]
    public void No_number_has_two_names() => Assert.Empty(typeof(LogicCode).Assembly.GetTypes()
        .Where(static type => type.IsEnum || type == typeof(LogicCode))
        .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public))
        .GroupBy(static name => $"{name.DeclaringType} {name.GetRawConstantValue()}", static name => name.Name)
        .Where(static names => names.Count() > 1)
        .Select(static names => $"{names.Key}: {string.Join(", ", names)}"));

    [Fact]
    public void Everything_loaded_answers_to_its_key()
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
    public void Tables_are_read_once_also_when_they_are_asked_for_while_they_are_read()
    {
        Slow.Loads = 0;
        var early = Loader.PreloadCsv<Slow>();
        var table = Loader.LoadCsv<Slow>();
        Assert.True(SpinWait.SpinUntil(() => early.IsCompletedSuccessfully, 5000));
        Assert.Same(table, Loader.LoadCsv<Slow>());
        Assert.Equal(1, Slow.Loads);
    }

    [Fact]
    public void A_delay_counts_frames_from_this_one_on()
    {
        var heard = new List<int>();
        stage.Game.Scene.Root.StartDelayMethodByFrame(0, () => heard.Add(0));
        Assert.Equal([0], heard);
        stage.Game.Scene.Root.StartDelayMethodByFrame(1, () => heard.Add(1));
        stage.Game.Scene.Root.StartDelayMethodByFrame(2, () => heard.Add(2));
        stage.Game.Frame(0);
        Assert.Equal([0, 1], heard);
        stage.Game.Frame(0);
        Assert.Equal([0, 1, 2], heard);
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

    private sealed class Slow : IConfigData<Slow>
    {
        public static int Loads { get; set; }

        public static Slow Load(Content content)
        {
            Thread.Sleep(20);
            Loads++;
            return new Slow();
        }
    }
}
