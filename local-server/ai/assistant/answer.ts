import type { AssistantSource } from "../../../src/contracts/ai/assistant";
import { contains, distinctBy } from "../../core/lists";
import type { Reading } from "./scope";

// No model stands behind these answers: they quote what people have written, chosen by a few words and by how much
// others have made of it.

type Fits = (reading: Pick<Reading, "message">) => boolean;

export const isDecision: Fits = ({ message }) =>
  /결정|확정|하기로|합의|정리했습니다|(?<!정)정했|decided|agreed/i.test(message.text);
export const isTask: Fits = ({ message }) =>
  /부탁|까지|해 ?주세요|할게요|하겠습니다|맡습니다|please|I’ll|will /i.test(message.text);
export const isOpenQuestion: Fits = ({ message }) =>
  /[?？]\s*$/m.test(message.text) && message.replyCount === 0;

interface Topic {
  title: readonly [korean: string, english: string];
  /** The words of a question that ask for it. */
  asked: RegExp;
  fits: Fits;
}

const topics: readonly Topic[] = [
  {
    title: ["결정사항", "Decisions"],
    asked: /결정|확정|decision|decide/i,
    fits: isDecision,
  },
  {
    title: ["할 일", "Action items"],
    asked: /할\s?일|해야|action|to-?do|task/i,
    fits: isTask,
  },
  {
    title: ["미해결 질문", "Open questions"],
    asked: /미해결|열린 질문|unresolved|open question/i,
    fits: isOpenQuestion,
  },
];

const highlights = ["주요 내용", "Highlights"] as const;
const asksForSummary = /정리|요약|주요|핵심|내용|summar|highlight|key point/i;
export const asksForDocuments = /문서|첨부|파일|자료|document|attach|file/i;
const mostQuotes = 6;

/** Words of a question that say what it is about, without the endings that Korean hangs onto them. */
export function findTerms(question: string): string[] {
  const common =
    /^(?:(?:오늘|어제|이번|지난|저번|최근|채널|팀|모든|누가|언제|어디|무엇|뭐|왜|어떻게|알려|찾아|정리|요약|주요|관련|내용|있는지|대해|질문|동안|참여|중인|시야).*|the|and|all|dms|for|did|key|points|relevant|information|action|highlights?|decisions?|items?|questions?|unresolved|this|that|what|who|when|where|why|how|does|were|about|from|with|show|find|tell|summarize|channels?|teams?|across|weeks?|todays?)$/i;
  const words = question.match(/[\p{L}\p{N}][\p{L}\p{N}.-]+/gu) ?? [];
  return words
    .filter((word) => !common.test(word) && !/^\d+(월|일|년)/.test(word))
    .map((word) =>
      word.replace(/(에서|에게|으로|까지|부터|이랑|이나|은|는|이|가|을|를|의|에|로|와|과|도)$/u, ""),
    )
    .filter((word) => word.length > (/^[a-z]+$/i.test(word) ? 2 : 1));
}

/** How much others have made of a message; a long one has more to say. */
export function weigh({ message: { text, reactors, replyCount, attachments, priority } }: Reading): number {
  const reactions = [...reactors.values()].reduce((sum, people) => sum + people.size, 0);
  const urgency = priority === "standard" ? 0 : 4;
  return reactions + replyCount * 2 + attachments.length * 2 + urgency + Math.min(6, text.length / 40);
}

/** What a message says, in one line without its Markdown. */
export function toLine(text: string, length = 140): string {
  const line = text
    .replace(/```[\s\S]*?```/g, "")
    .replace(/!?\[([^\]]*)\]\([^)]*\)/g, "$1")
    .replace(/^[|\s:-]+$/gm, "")
    .replace(/^[#>\s-]+(\[[ x]\])?|[*_~`|]/gm, "")
    .replace(/\s+/g, " ")
    .trim();
  return line.length > length ? `${line.slice(0, length).trim()}…` : line;
}

/** The same as a quotation that no Markdown of its own can break out of. */
function quote(text: string, length?: number): string {
  return toLine(text, length).replace(/[[\]()<>\\]/g, "\\$&");
}

export interface FoundDocument {
  source: AssistantSource;
  title: string;
  excerpt: string;
}

interface Material {
  question: string;
  readings: readonly Reading[];
  documents: readonly FoundDocument[];
  /** Whether the answer names the conversation of each message. */
  spansConversations: boolean;
}

/** Answers with links to the sources, numbered from 1 in the text and from 0 in their addresses. */
export function writeAnswer({ question, readings, documents, spansConversations }: Material): {
  answer: string;
  sources: AssistantSource[];
} {
  const isKorean = /\p{Script=Hangul}/u.test(question);
  const say = ([korean, english]: readonly [string, string]) => (isKorean ? korean : english);
  const sources: AssistantSource[] = [];
  const cite = (source: AssistantSource) => `[${sources.push(source)}](#ai-source-${sources.length - 1})`;
  const list = (chosen: readonly Reading[]) =>
    chosen.map(({ conversation, conversationName, message }) => {
      const { id: messageId, sequence, rootMessageId, author } = message;
      const link = cite({
        kind: "message",
        channelId: conversation.id,
        messageId,
        sequence,
        rootMessageId: rootMessageId ?? null,
      });
      // A direct message bears the other person's name.
      const isNamed = spansConversations && conversationName !== author.displayName;
      const place = isNamed ? ` · ${quote(conversationName, 40)}` : "";
      return `- **${quote(author.displayName, 40)}**${place}: ${quote(message.text)} ${link}`;
    });
  const choose = (from: readonly Reading[], most: number) => {
    const best = from.toSorted((one, other) => weigh(other) - weigh(one)).slice(0, most);
    return from.filter((reading) => best.includes(reading));
  };

  // What is said every day is worth one line.
  const written = distinctBy(
    readings.filter(({ message }) => quote(message.text).length > 8),
    ({ message }) => message.text,
  );
  const sections: string[] = [];
  const add = (title: readonly [string, string], lines: readonly string[]) => {
    if (lines.length > 0) sections.push(`### ${say(title)}\n${lines.join("\n")}`);
  };

  // Besides what it wants to know, a question may name what it is about.
  const wishes = [...topics.map(({ asked }) => asked), asksForDocuments, asksForSummary];
  const terms = findTerms(question).filter((term) => !wishes.some((wish) => wish.test(term)));
  const count = ({ message }: Reading) => terms.filter((term) => contains(message.text, term)).length;
  const most = Math.max(1, ...written.map(count));
  const about = written.filter((reading) => count(reading) === most);
  for (const { title, asked, fits } of topics) {
    const fitting = (about.length > 0 ? about : written).filter(fits);
    if (asked.test(question)) add(title, list(choose(fitting, 4)));
  }
  if (sections.length === 0) {
    if (about.length > 0) add(["관련 대화", "Related messages"], list(choose(about, mostQuotes)));
    else if (asksForSummary.test(question)) add(highlights, list(choose(written, mostQuotes)));
  }

  const isAboutDocuments = asksForDocuments.test(question);
  const lines = documents.slice(0, isAboutDocuments ? 5 : 2).map(({ source, title, excerpt }) => {
    // Of some files nothing can be read but their name.
    const text = excerpt === title ? "" : `: ${quote(excerpt)}`;
    return `- **${quote(title, 80)}**${text} ${cite(source)}`;
  });
  add(["문서에서", "From documents"], lines);

  if (sections.length > 0) return { answer: sections.join("\n\n"), sources };
  const nothing = [
    `메시지 ${readings.length}개를 확인했지만 질문과 관련된 내용을 찾지 못했습니다. 기간이나 대화 범위를 넓혀 보세요.`,
    `None of the ${readings.length} messages has to do with this question. Try a longer period or a wider scope.`,
  ] as const;
  return { answer: say(nothing), sources };
}
