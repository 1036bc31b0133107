/*
 * Declares a class with no members of its own.
 */
namespace Hotfix;

public class ProtocolSyncFeature;
