import type { MarkdownIt, StateInline } from "markdown-it";

/**
 * "D:\공유\_백업", "D:\임시\*.log", "\\서버\공유", "¯\_(ツ)_/¯". What ends a link or a struck passage around a path is
 * no part of it: "[D:\공유](/a)", "~~D:\공유~~".
 */
const pathPattern =
  /(?:(?<=\b[a-z]:|¯)|\\(?=\\[\p{L}\p{N}]))(?:\\(?=[^\s\\*?"<>|`\]]|\*(?![^.\s]))(?:[^\s\\*?"<>|`[\]~_]|\[[^\s\\*?"<>|`[\]]+\]|(?:~|_+)(?=[\p{L}\p{N}]))*)+/iuy;

function readPath(state: StateInline, silent: boolean): boolean {
  pathPattern.lastIndex = state.pos;
  if (!pathPattern.test(state.src) || pathPattern.lastIndex > state.posMax) return false;
  if (!silent) state.pending += state.src.slice(state.pos, pathPattern.lastIndex);
  state.pos = pathPattern.lastIndex;
  return true;
}

/** "`24년 대비 `25년": on many keyboards this sign stands for the apostrophe before a year. */
const yearPattern = /`\d\d(?!\d)[^`]*[\s(~→/,·-]`(?=[^\s`])/y;

function readYear(state: StateInline, silent: boolean): boolean {
  yearPattern.lastIndex = state.pos;
  if (!yearPattern.test(state.src)) return false;
  if (!silent) state.pending += "`";
  state.pos++;
  return true;
}

/** Whether it is a letter or a digit, in whatever script. */
export const isWordCharacter = (character: string) => /[\p{L}\p{N}]/u.test(character);

/** "*^^*", "*_*", "*-*", "*.*", and the end of a comment in code */
const facePattern = /^(?:[*~]\^|[*_~]+\)|[*_~]{2,}(?:[\s.,!?]|$)|\*[.-]\*|\*\/(?:\s|$))/;

// "src/**/*.ts, lib/**/*.ts"
const globPattern = /\*\*\/\*|\/\*\*\//;

/** Whether a single sign begins a passage, and is no part of "30*20*15", "3~4시, 5~6시", "*^^*", ">_<" or '"*"'. */
function canBegin(text: string, position: number): boolean {
  const [before, after] = [text.charAt(position - 1), text.charAt(position + 1)];
  if (isWordCharacter(before) || before === after) return false;
  if (facePattern.test(text.slice(position, position + 5))) return false;
  return /^[\s"'“‘([*_~|]?$/.test(before) || isWordCharacter(after);
}

/**
 * Letters that nobody is to read: "김**님, 이**씨, 박**(인사팀), ab***12", powers: "2**10, x**2", and waves behind a sentence:
 * "네~~감사합니다~~".
 */
const maskPattern =
  /(?<![\p{L}\p{N}])[가-힣]\*\*[씨(),./·]|[\p{L}\p{N}]\*\*님|\w\*\*\d|[\p{L}\p{N}]\*{3}|[네넵예요다]~/u;

/** Shows signs as they were typed, where Markdown would take them for its own. */
export function showTypedSigns({ inline }: MarkdownIt): void {
  inline.ruler.before("escape", "path", readPath);
  inline.ruler.before("backticks", "year", readYear);
  inline.State = class extends inline.State {
    override scanDelims(start: number, canSplitWord: boolean) {
      const found = super.scanDelims(start, canSplitWord);
      // "010-****-1234"
      const isLong = found.length > 3;
      if (isLong || globPattern.test(this.src.slice(Math.max(0, start - 1), start + 4)))
        return { ...found, can_open: false, can_close: false };
      if (found.length > 1) {
        const around = this.src.slice(Math.max(0, start - 2), start + found.length + 1);
        return { ...found, can_open: found.can_open && !maskPattern.test(around) };
      }
      return {
        ...found,
        can_open: found.can_open && canBegin(this.src, start),
        // "~10명, 20~30명", "가격(*부가세 별도), 기간(*영업일)"
        can_close:
          found.can_close && !/\d/.test(this.src.charAt(start + 1)) && this.src.charAt(start - 1) !== "(",
      };
    }
  };
}
