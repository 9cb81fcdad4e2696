/*
 * Builds past meetings out of invitation messages that already stand in the conversations, so
 * those must be there first. Each message with a titled card and a join link gives one meeting
 * under the room id in its link, with its author as host and everybody seated in the conversation
 * as participant.
 */
import { randomUUID } from "node:crypto";
import { conversationsIn } from "../conversation/conversation";
import type { Company } from "../core/company";
import { found } from "../core/errors";
import { meetingsIn, newSession } from "./meeting";

const minuteMs = 60_000;

const rehearsal = [
  ["문태윤", "그럼 리허설 시작하겠습니다. 순서는 체크리스트 그대로 갈게요."],
  ["강도윤", "온콜 쪽 준비됐습니다. 알림 채널도 열어 뒀어요."],
  ["정수아", "rc.3 기준으로 회귀 테스트는 모두 통과했습니다."],
  ["문태윤", "스테이징에 먼저 올리고 10분만 지켜보겠습니다."],
  ["Emily Watanabe", "Translations are complete, I checked both languages this morning."],
  ["강도윤", "지표 안정적입니다. 오류율 0.01%예요."],
  ["정수아", "설정 화면에서 글자가 잘리는 곳이 하나 있는데, 이번 배포를 막을 정도는 아니에요."],
  ["문태윤", "좋습니다. 그건 2.4.1로 넘기고 다음 단계로 가죠."],
] as const;

/** Gives the meeting to which the talk invites its past: two sessions and their records. */
export function seedMeetings(company: Company): void {
  for (const conversation of conversationsIn(company).values()) {
    for (const { id, text, author, createdAt } of conversation.messages) {
      const [, title, joinUrl, roomId] =
        /^\*\*그룹 회의 · (.*)\*\*\n.*\((.*\/join\/([\w-]+))\)/.exec(text) ?? [];
      if (!title || !joinUrl || !roomId) continue;
      const invitedAt = Date.parse(createdAt);
      // The sessions start 120 and 60 minutes before the invitation and last 30 minutes each, so
      // both are over. The eight lines are spoken once in the first and five times in the second,
      // whose 40 entries, 20 seconds apart, take 13 minutes.
      const sessions = [8, 40].map((length, index) => {
        const startedAt = invitedAt - (2 - index) * 60 * minuteMs;
        const transcript = Array.from({ length }, (_, line) => {
          const [name, said] = found(rehearsal[line % rehearsal.length], "line");
          return { id: randomUUID(), at: startedAt + line * 20_000, name, text: said };
        });
        // The chat repeats the first two spoken lines under ids of their own.
        const chat = transcript.slice(0, 2).map((entry) => ({ ...entry, id: randomUUID() }));
        return { ...newSession(startedAt), endedAt: startedAt + 30 * minuteMs, transcript, chat };
      });
      meetingsIn(company).set(roomId, {
        roomId,
        joinUrl,
        title,
        password: "",
        hostId: author.id,
        messageId: id,
        sessions,
        participantIds: new Set(conversation.seats.keys()),
      });
    }
  }
}
