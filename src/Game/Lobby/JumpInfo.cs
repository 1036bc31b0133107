namespace Hotfix;

public class JumpInfo;
