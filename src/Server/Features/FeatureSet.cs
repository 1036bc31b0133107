namespace Parlune.Server.Features;

/// <summary>All features of the server, found by their base class.</summary>
sealed class FeatureSet
{
    readonly Feature[] all;
    readonly Dictionary<FeatureType, IClientFeature> byType;
    readonly Dictionary<ItemType, Feature> byItem;
    Feature[] spinListeners;

    public FeatureSet(Casino casino)
    {
        // The level hears of a spin first, so that the others see the level that it leads to.
        all = [.. typeof(Feature).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract)
            .Concat(casino.Options.ExtraFeatures)
            .OrderBy(type => type != typeof(LevelFeature)).ThenBy(type => type.FullName, StringComparer.Ordinal)
            .Select(type => (Feature)Activator.CreateInstance(type, casino)!)];
        spinListeners = all;
        byType = All<IClientFeature>().ToDictionary(feature => feature.Type);
        Numbers = [.. byType.Keys.Order().Select(type => (int)type)];
        byItem = all.SelectMany(feature => feature.ItemTypes, (feature, item) => (item, feature)).ToDictionary();
    }

    /// <summary>
    /// The features that the client asks for after a login, in the order in which it makes them: the shop comes before the
    /// inbox, which sells its products.
    /// </summary>
    public int[] Numbers { get; }

    /// <summary>One feature by its class. Not to be called in a feature's constructor: the others may not exist yet.</summary>
    public T Get<T>() where T : Feature => All<T>().First();

    /// <summary>The features that implement an interface, such as all that sell something.</summary>
    public IEnumerable<T> All<T>() => all.OfType<T>();

    public IClientFeature? Find(FeatureType type) => byType.GetValueOrDefault(type);

    public Feature Granting(ItemType item) =>
        byItem.GetValueOrDefault(item) ?? throw new InvalidOperationException($"No feature grants rewards of the type {item}.");

    /// <summary>Switched off, only level, VIP and machines hear of spins. That shows what the activities cost.</summary>
    public void LetActivitiesListen(bool on) =>
        spinListeners = on ? all : [.. all.Where(feature => feature is LevelFeature or VipFeature or SlotsFeature)];

    public void OnLogin(Request request)
    {
        foreach (var feature in all)
            feature.OnLogin(request);
    }

    public void OnSpin(Request request, in Spin spin)
    {
        foreach (var feature in spinListeners)
            feature.OnSpin(request, spin);
    }

    public void OnRoundFinished(Request request, in Round round)
    {
        foreach (var feature in spinListeners)
            feature.OnRoundFinished(request, round);
    }

    public void OnLevelUp(Request request)
    {
        foreach (var feature in all)
            feature.OnLevelUp(request);
    }
}
