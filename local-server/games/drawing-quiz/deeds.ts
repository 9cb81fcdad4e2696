/*
 * Turns quiz functions into deeds that name a conversation by id and may carry a word. quizDeed
 * finds the conversation and the account's user in its team first, so the functions share one
 * signature and leave out what they do not need, as hurryQuiz does with the user and the word.
 */
import * as z from "zod/mini";
import { type Conversation, conversationsIn } from "../../conversation/conversation";
import type { Company, TeamUser } from "../../core/company";
import { found } from "../../core/errors";
import { deed } from "../../core/subsystem";
import { presentQuiz } from "./colleagues";
import { guessInQuiz, hurryQuiz, quizTableIn } from "./quiz";

function quizDeed(act: (company: Company, conversation: Conversation, user: TeamUser, word: string) => void) {
  const details = z.object({ conversation: z.string(), word: z._default(z.string(), "") });
  return deed(details, (company, { accountId }, { conversation: id, word }) => {
    const conversation = found(conversationsIn(company).get(id), id);
    act(company, conversation, company.userNamed(conversation.teamId, accountId), word);
  });
}

/** What colleagues can be told to do in a drawing quiz. */
export const quizDeeds = {
  presentQuiz: quizDeed(presentQuiz),
  guess: quizDeed((company, conversation, user, word) => {
    // The deed names no quiz, so the conversation's present one is meant.
    const { quiz } = quizTableIn(conversation);
    guessInQuiz(company, conversation, found(quiz?.id, "Drawing quiz"), user, word);
  }),
  hurryQuiz: quizDeed(hurryQuiz),
};
