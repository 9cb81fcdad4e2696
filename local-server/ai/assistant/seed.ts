import { AssistantQuestionRequest } from "../../../src/contracts/ai/assistant";
import { conversationsIn } from "../../conversation/conversation";
import type { Company } from "../../core/company";
import { answerQuestion, turnsOf } from "./questions";

const day = 86_400_000;

/** What people have asked in the days before, with the answers that they would have got. */
export function seedQuestions(company: Company): void {
  const asked = [
    ["seoyeon", "general", "이번 주 이 채널의 결정사항과 할 일을 알려줘", 2],
    ["seoyeon", "general", "타운홀은 언제 시작해?", 1],
    ["seoyeon", "release", "이 채널의 미해결 질문을 찾아줘", 1],
    ["minjun", "frontend", "포맷터 문제는 어떻게 해결했어?", 1],
  ] as const;
  for (const [name, conversationId, question, daysAgo] of asked) {
    const user = company.userNamed("haeon", name);
    const conversation = conversationsIn(company).get(conversationId);
    if (!conversation) continue;
    const now = Date.now() - daysAgo * day;
    const askedAt = new Date(now).toISOString();
    const from = new Date(now - 30 * day).toISOString();
    const request = AssistantQuestionRequest.parse({ question, from, to: askedAt });
    const turn = answerQuestion(company, user, conversation, request, askedAt);
    turnsOf(company.person(user.accountId)).push({ ...turn, createdAt: askedAt });
  }
}
