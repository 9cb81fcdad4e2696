export const english = {
  "https 주소만 받습니다. 사설·루프백 주소는 허용 목록에 있어야 합니다.":
    "https only. Private and loopback addresses must be on the allow list.",
  "게시할 채널": "Target channel",
  "관리자가 아웃고잉 웹훅을 중지함": "Outgoing webhooks disabled by an administrator",
  "기능 사용": "Enabled features",
  "끄면 이미 만들어진 통합도 즉시 동작을 멈춥니다.":
    "Turning one off also stops integrations that already exist.",
  "내가 속한 공개 채널만 지정할 수 있습니다.": "Only public channels you belong to can be selected.",
  "내가 속한 채널만 지정할 수 있습니다.": "Only channels you belong to can be selected.",
  "다시 사용": "Enable",
  "마지막 사용": "Last used",
  "마지막 전달": "Last delivered",
  만료: "Expires",
  "메시지에는 이 이름과 BOT 표시가 함께 보입니다.": "Messages show this name together with a BOT badge.",
  "받는 주소": "Destination URL",
  "발급된 토큰이 없습니다.": "No tokens issued.",
  "배포 봇": "Deploy bot",
  "배포 알림": "Deploy notifications",
  "보낼 채널": "Source channel",
  "봇 만들기": "Create bot",
  "봇 목록": "Bots",
  "봇 목록을 불러오지 못했습니다.": "Could not load the bot list.",
  "봇 상태를 바꾸지 못했습니다.": "Could not change the bot status.",
  "봇 아이디": "Bot handle",
  "봇 추가": "Add a bot",
  "봇과 웹훅을 조직 전체에서 켜고 끕니다.": "Enable or disable bots and webhooks for the whole organization.",
  "봇은 로그인하지 않고 토큰으로만 API를 호출합니다.":
    "Bots never sign in; they call the API with a token only.",
  "봇을 관리하려면 워크스페이스 관리자 권한이 필요합니다.":
    "Managing bots requires workspace administrator rights.",
  "봇을 만들지 못했습니다.": "Could not create the bot.",
  "사내 주소 허용 목록": "Allowed internal hosts",
  "사용 이력 없음": "Never used",
  "사용 중지됨": "Disabled",
  생성자: "Created by",
  "생성자 정보 없음": "Creator unknown",
  "쉼표로 구분합니다. 비워 두면 채널의 모든 메시지를 내보냅니다.":
    "Comma separated. Leave empty to forward every message in the channel.",
  "아웃고잉 웹훅을 불러오지 못했습니다.": "Could not load outgoing webhooks.",
  "아직 봇이 없습니다.": "No bots yet.",
  "아직 웹훅이 없습니다.": "No webhooks yet.",
  "연속 실패": "Consecutive failures",
  "영문 소문자, 숫자, . _ - 만 사용합니다. 나중에 바꿀 수 없습니다.":
    "Lowercase letters, digits, dot, underscore and hyphen only. This cannot be changed later.",
  "외부 시스템이 URL 하나로 지정한 채널에 메시지를 올립니다.":
    "An external system posts to a fixed channel with a single URL.",
  "웹훅 만들기": "Create webhook",
  "웹훅 목록": "Webhooks",
  "웹훅 상태를 바꾸지 못했습니다.": "Could not change the webhook status.",
  "웹훅 추가": "Add a webhook",
  "웹훅 표시 이름 변경 허용": "Allow webhook display name override",
  "웹훅을 관리하려면 워크스페이스 관리자 권한이 필요합니다.":
    "Managing webhooks requires workspace administrator rights.",
  "웹훅을 만들지 못했습니다.": "Could not create the webhook.",
  "웹훅을 삭제하지 못했습니다.": "Could not delete the webhook.",
  "이 봇의 활성 토큰이 한도에 도달했습니다. 쓰지 않는 토큰을 먼저 폐기하세요.":
    "This bot has reached its active token limit. Revoke an unused token first.",
  "이 서명 키는 지금 한 번만 보입니다. 받는 쪽에 설정하세요.":
    "This signing key is shown once. Configure it on the receiving side.",
  "이 웹훅이 임의의 이름으로 게시할 수 있습니다. 구성원 사칭에 쓰일 수 있습니다.":
    "This webhook may post under any name, which can be used to impersonate a member.",
  "이 주소로는 보낼 수 없습니다. https 공인 주소이거나 허용 목록에 있어야 합니다.":
    "That destination is not allowed. Use a public https address, or add the host to the allow list.",
  이름: "Name",
  "이름 변경 허용": "Name override on",
  "이미 사용 중인 봇 아이디입니다.": "That bot handle is already in use.",
  "인커밍 웹훅을 불러오지 못했습니다.": "Could not load incoming webhooks.",
  "재시도 종료": "Retries exhausted",
  "전달 이력": "Delivery history",
  "전달 이력 없음": "Never delivered",
  "전달 이력을 불러오지 못했습니다.": "Could not load the delivery history.",
  전달됨: "Delivered",
  "정확히 일치는 deploy가 deployment에 반응하지 않는 안전한 기본값입니다.":
    "Exact matching is the safe default: deploy does not trigger on deployment.",
  "채널 선택": "Select a channel",
  "채널의 모든 메시지": "Every message in the channel",
  "첫 단어 접두사 일치": "First-word prefix match",
  "첫 단어 정확히 일치": "Exact first-word match",
  "토큰 끝 4자": "Token ends with",
  "토큰 발급": "Issue token",
  "토큰을 발급하지 못했습니다.": "Could not issue the token.",
  "토큰을 폐기하지 못했습니다.": "Could not revoke the token.",
  "통합 관리에서 봇 계정이 꺼져 있습니다. 기존 봇도 동작하지 않습니다.":
    "Bot accounts are switched off in Integration Management. Existing bots are stopped too.",
  "통합 관리에서 봇 토큰이 꺼져 있어 새 토큰을 발급할 수 없습니다.":
    "Bot tokens are switched off in Integration Management, so no new token can be issued.",
  "통합 관리에서 아웃고잉 웹훅이 꺼져 있습니다. 기존 웹훅도 동작하지 않습니다.":
    "Outgoing webhooks are switched off in Integration Management. Existing webhooks are stopped too.",
  "통합 관리에서 인커밍 웹훅이 꺼져 있습니다. 기존 웹훅도 동작하지 않습니다.":
    "Incoming webhooks are switched off in Integration Management. Existing webhooks are stopped too.",
  "통합 관리에서 전역 스위치를 먼저 켜야 합니다.":
    "The organization-wide switch must be turned on in Integration Management first.",
  "통합 설정을 저장하지 못했습니다.": "Could not save integration settings.",
  "트리거 단어": "Trigger words",
  "트리거 방식": "Trigger mode",
  폐기: "Revoke",
  "표시 이름 변경 허용": "Allow display name override",
  "허용 호스트": "Allowed hosts",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
