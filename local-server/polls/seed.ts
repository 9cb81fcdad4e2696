/*
 * Turns questions already asked in the seeded conversations into polls with votes. The
 * conversations and their messages must therefore be seeded first, since each poll takes its
 * author, id and time from a message.
 */
import { conversationsIn } from "../conversation/conversation";
import type { Company } from "../core/company";
import { found } from "../core/errors";
import { newPoll, pollsIn, watchPoll } from "./polls";

interface SeededPoll {
  conversation: string;
  /** What somebody has asked there. */
  question: string;
  /** The options, and the keys of those who chose them. */
  options: Record<string, string>;
  isMultiple?: true;
  /**
   * Counted from the moment of seeding.
   */
  closesInHours?: number;
}

const polls: readonly SeededPoll[] = [
  {
    conversation: "product",
    question: "2.5에서 가장 먼저 다룰 주제는?",
    options: {
      "검색 개선": "jihun chaewon daniel yuna",
      "알림 정리": "haeun sua minjun",
      "파일 모아 보기": "nayeon",
    },
    isMultiple: true,
  },
  {
    conversation: "general",
    question: "워크숍 첫날 저녁, 무엇이 좋을까요?",
    options: {
      물회: "woojin siwoo jiho ian minjun",
      대게: "geonwoo hyunwoo haneulbyeol",
      바비큐: "haeun yuna jihun daniel taeo nayeon dain",
      "막국수와 수육": "serin",
    },
    closesInHours: 26,
  },
];

/** Makes polls of questions from the talk. One that closes at no time is closed already. */
export function seedPolls(company: Company): void {
  for (const { conversation: id, question, options, isMultiple = false, closesInHours } of polls) {
    const conversation = found(conversationsIn(company).get(id), id);
    // The text must match to the letter, so a question changed in the talk has to be changed here
    // too.
    const message = found(
      conversation.messages.find(({ text }) => text === question),
      question,
    );
    const labels = Object.keys(options);
    // A multiple poll allows as many choices as it has options, here 3, and a single one allows 1.
    // With 26 hours, closesAt lies 93,600,000 milliseconds after now.
    const poll = newPoll(
      {
        question,
        kind: isMultiple ? "multiple" : "single",
        options: labels,
        maxSelections: isMultiple ? labels.length : 1,
        anonymous: false,
        allowVoteChange: true,
        resultsVisibility: "always",
        closesAt: closesInHours ? new Date(Date.now() + closesInHours * 3_600_000).toISOString() : null,
      },
      message.author.id,
      message.id,
      message.createdAt,
    );
    if (!closesInHours) poll.closedAt = company.now();
    // Votes go straight into the sets, past the checks of vote, so the data itself must name a
    // person under one option only where the poll is single.
    for (const { label, voterIds } of poll.options) {
      for (const key of options[label]?.split(" ") ?? []) voterIds.add(company.userNamed("haeon", key).id);
    }
    pollsIn(conversation).push(poll);
    watchPoll(company, conversation, poll);
  }
}
