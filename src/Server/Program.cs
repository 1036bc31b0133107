/*
 * The result of the chosen mode becomes the process's exit code.
 */
using Parlune.Server;

return await ServerProgram.RunAsync(args);
