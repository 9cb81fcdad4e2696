/*
 * Finds what a report about a span of time can say, and from which messages. readSources picks the
 * conversations and reads them; findInsights then sorts those readings into decisions, tasks,
 * risks and open questions by their wording, and each insight keeps the reading it came from.
 * homeOf gives the team member for whom a report is made without a request.
 */
import type { RecapInsight, RecapSource } from "../../../src/contracts/ai/recaps";
import { conversationsWith } from "../../conversation/conversation";
import type { Company, Person, TeamUser } from "../../core/company";
import { distinctBy } from "../../core/lists";
import { isDecision, isOpenQuestion, isTask, toLine, weigh } from "../assistant/answer";
import { type Reading, readIn } from "../assistant/scope";

interface Sources {
  from: string;
  to: string;
  /** None means all of the person's channels. */
  channelIds: readonly string[];
  includeDirectMessages: boolean;
}

/** What a report about a time may rest on. */
export function readSources(company: Company, member: TeamUser, sources: Sources): Reading[] {
  const { channelIds, includeDirectMessages } = sources;
  // Direct conversations depend on includeDirectMessages alone; a list of channelIds neither adds
  // nor removes them.
  const places = conversationsWith(company, member.id)
    .filter(({ id, kind }) =>
      kind === "direct" ? includeDirectMessages : channelIds.length === 0 || channelIds.includes(id),
    )
    .map((conversation) => ({ conversation, member }));
  return readIn(company, places, sources);
}

const isRisk = ({ message }: Reading) =>
  /지연|늦어|위험|장애|오류|막혀|막혔|실패|잘리|delay|risk|blocked|fail/i.test(message.text);

/**
 * The order settles which kind gets a message that fits several, since findInsights goes through
 * them from the top.
 */
const subjects = [
  { kind: "decision", fits: isDecision },
  { kind: "action_item", fits: isTask },
  { kind: "risk", fits: isRisk },
  { kind: "open_question", fits: isOpenQuestion },
] as const;

type Subject = (typeof subjects)[number]["kind"];

function toSource({ conversation, conversationName, message }: Reading): RecapSource {
  return {
    channelId: conversation.id,
    channelDisplayName: conversationName.slice(0, 120).trim(),
    messageId: message.id,
    messageSequence: message.sequence,
  };
}

interface Insight extends RecapInsight {
  kind: Subject;
  reading: Reading;
}

/** What people have decided, promised, asked and feared, the weightiest of each first. */
export function findInsights(readings: readonly Reading[], mostOfAKind: number): Insight[] {
  // Very short texts say too little to quote, and the same text written twice counts once.
  const written = distinctBy(
    readings.filter(({ message }) => toLine(message.text).length > 8),
    ({ message }) => message.text,
  );
  // Keeps a message from appearing under two kinds. Only chosen ones are entered: with a limit of
  // 1, the lighter of two decisions stays free and can still be listed as a risk if it fits.
  const taken = new Set<Reading>();
  return subjects.flatMap(({ kind, fits }) => {
    const chosen = written
      .filter((reading) => !taken.has(reading) && fits(reading))
      .toSorted((one, other) => weigh(other) - weigh(one))
      .slice(0, mostOfAKind);
    for (const reading of chosen) taken.add(reading);
    return chosen.map((reading) => {
      const { message } = reading;
      const text = `${message.author.displayName}: ${toLine(message.text, 300)}`;
      return { kind, text, sources: [toSource(reading)], reading };
    });
  });
}

/** The team in which a person's reports are made when nobody asks for them. */
export function homeOf(company: Company, person: Person): TeamUser | undefined {
  // The first team counts when there are several; a person without a team gets undefined.
  const [team] = company.teamsOf(person.accountId);
  return team && company.userIn(team.id, person.accountId);
}
