using System.Text.Json.Nodes;

namespace Hotfix;

enum MessageType { Request, Notify, Response, Push }

/// <summary>One message of a data package. Only requests and responses have an id; responses have no route.</summary>
readonly record struct Message(MessageType Type, uint Id, string Route, JsonObject Body);
