/*
 * Declares a class with no members, so it holds no state.
 */
namespace Hotfix;

public class ViewController;
