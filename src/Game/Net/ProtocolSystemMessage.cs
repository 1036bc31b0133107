/*
 * Declares a class that holds no data of its own.
 */
namespace Hotfix;

public class ProtocolSystemMessage;
