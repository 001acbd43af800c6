/*
 * Puts file and line before the text: "name(3): text".
 */
namespace ContentBuilder.Sound;

sealed class SoundMistake(string file, int line, string text) : Exception($"{file}({line}): {text}");
