/*
 * Creates an instance of every concrete Group subclass in Group's assembly, anew on each
 * enumeration.
 */
namespace Parlune.Content.Build;

static class Groups
{
    public static IEnumerable<Group> All => typeof(Group).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(Group)))
        .Select(type => (Group)Activator.CreateInstance(type)!);
}
