/*
 * Fills the assistant's history with a few questions about the general conversation, each answered
 * by the same code as a live question. Each request is set back in time, so that its answer draws
 * on the messages of the 30 days before it was asked.
 */
import { AssistantQuestionRequest } from "../../../src/contracts/ai/assistant";
import { conversationsIn } from "../../conversation/conversation";
import type { Company } from "../../core/company";
import { answerQuestion, turnsOf } from "./questions";

const day = 86_400_000;

/** What people have asked in the days before, with the answers that they would have got. */
export function seedQuestions(company: Company): void {
  const asked = [
    ["seoyeon", "이번 주 이 채널의 결정사항과 할 일을 알려줘", 5],
    ["seoyeon", "생산성 팁 있었어?", 2],
    ["seoyeon", "서버 점검은 언제야?", 1],
    ["minjun", "점심 맛집 추천해 준 사람 있어?", 1],
  ] as const;
  const conversation = conversationsIn(company).get("general");
  if (!conversation) return;
  // The entries go from older to newer for each person, which keeps the history in its order of
  // latest last.
  for (const [name, question, daysAgo] of asked) {
    const user = company.userNamed(conversation.teamId, name);
    const now = Date.now() - daysAgo * day;
    const askedAt = new Date(now).toISOString();
    const from = new Date(now - 30 * day).toISOString();
    // Parsing fills in what is left out here, such as the scope that `answerQuestion` reads.
    const request = AssistantQuestionRequest.parse({ question, from, to: askedAt });
    const turn = answerQuestion(company, user, conversation, request, askedAt);
    // `answerQuestion` stamps the present time as `createdAt`, so it is replaced with the time of
    // the question.
    turnsOf(company.person(user.accountId)).push({ ...turn, createdAt: askedAt });
  }
}
