import type { AiFeatureKey } from "../../../contracts/ai/settings";
import type { KnownText } from "../../../language/texts";

/** What each feature does, as administrators read it. */
export const aiFeatureTexts: Record<AiFeatureKey, readonly [title: KnownText, description: KnownText]> = {
  "assistant.ask": ["AI 도우미 질문", "접근 가능한 대화와 첨부 문서를 근거로 질문에 답합니다."],
  "summary.selection": ["대화 요약", "현재 채널의 오늘 대화와 사용자가 선택한 메시지를 요약합니다."],
  "writing.transform": ["AI 글쓰기", "메시지 작성, 변환, 번역과 맥락 기반 답변 초안을 만듭니다."],
  "file.analyze": ["파일 요약·분석", "선택한 첨부 파일을 구조화해 요약하고 비교·분석합니다."],
  "recap.daily": ["데일리 리캡", "사용자가 놓친 결정, 할 일과 미해결 질문을 매일 전달합니다."],
  "briefing.today": ["투데이 브리핑", "오늘의 멘션, 일정, 만기 작업과 변경 자료를 우선순위로 정리합니다."],
  "memory.import": ["AI 메모리 가져오기", "ChatGPT·Claude 내보내기에서 사용자가 선택한 기억만 가져옵니다."],
  "schedule.manage": ["AI 예약 작업", "리캡, 브리핑과 허용된 스킬을 정해진 시간에 실행합니다."],
  "calendar.read": ["일정 조회", "연결한 캘린더 일정을 브리핑과 회의 준비에 사용합니다."],
  "calendar.write": ["일정 변경", "사용자 승인 후 캘린더 일정을 만들거나 변경합니다."],
  "meeting.prepare": ["회의 준비", "일정과 허용된 대화·문서로 의제와 확인 질문을 준비합니다."],
  "connector.connect": ["외부 SaaS 연결", "Google·Microsoft 등 외부 자료 연결을 관리합니다."],
  "skill.run": ["AI 스킬 실행", "관리자가 허용한 선언형 업무 스킬을 실행합니다."],
  "skill.publish": ["AI 스킬 게시", "검토한 조직용 스킬 버전을 게시합니다."],
  "dashboard.create": [
    "AI 대시보드 생성",
    "검증된 데이터와 제한된 위젯으로 공유 가능한 대시보드를 만듭니다.",
  ],
};
