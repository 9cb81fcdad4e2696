export const english = {
  "공개 — 누구나 찾아 참여 가능": "Public — anyone can find and join",
  "공개 범위": "Visibility",
  "공개 전환 후 조직 구성원이 채널을 찾아 참여할 수 있습니다.":
    "Once public, organization members can find and join the channel.",
  "공개로 바꾸면 조직 구성원 누구나 이 채널을 찾아 참여할 수 있습니다.":
    "Once public, anyone in the organization can find and join this channel.",
  "관리 권한이 있는 채널이 없습니다.": "You do not manage any channels.",
  "관리할 채널": "Channel to manage",
  "관리할 채널을 불러오는 중…": "Loading managed channels…",
  "관리할 채널을 불러오지 못했습니다.": "Could not load managed channels.",
  "구성원 검색": "Search members",
  "구성원을 추가하고 채널 관리자 권한을 지정합니다.": "Add members and assign channel-admin access.",
  "구성원이 항상 확인할 안내를 입력하세요.": "Add guidance members should always see.",
  "기존 기록은 보존하고 채널을 읽기 전용으로 전환합니다.":
    "Keep existing history and make the channel read-only.",
  "대화 공간 설정": "Conversation settings",
  "보관을 해제하면 채널이 다시 활성화되고 구성원이 새 메시지를 보낼 수 있습니다.":
    "Restoring the channel lets members send new messages again.",
  "보관하면 채널이 목록에서 사라지고 새 메시지를 보낼 수 없습니다. 기존 대화는 검색으로 찾을 수 있습니다.":
    "Archiving removes the channel from the list and stops new messages. Past conversations remain searchable.",
  봇: "Bot",
  "비공개 — 일단 나만 참여": "Private — only you are added initially",
  "비공개 전환 후에도 현재 구성원은 유지됩니다.": "Current members remain after the channel becomes private.",
  "비공개로 바꾸면 초대받은 사람만 볼 수 있습니다. 조직 구성원은 더 이상 이 채널을 찾을 수 없습니다.":
    "Once private, only invited people can see this channel. Others can no longer find it.",
  "새 구성원 역할": "New member role",
  "새 대화 공간": "New conversation space",
  "선택한 구성원": "Selected members",
  "영문 소문자, 숫자, 밑줄, 하이픈만 사용할 수 있어요.":
    "Use lowercase letters, numbers, underscores, and hyphens only.",
  "예: 배포 일정과 릴리스 공지": "e.g. Release schedule and launch notices",
  "예: 신규 프로젝트": "e.g. New project",
  "예: 온콜 담당 · 배포 링크": "e.g. On-call rotation · deploy links",
  "이 채널에서 다루는 내용을 설명하세요.": "Describe what this channel is for.",
  "이 채널을 어떤 용도로 쓰는지 설명하세요. 채널 목록에서 볼 수 있습니다.":
    "Describe how this channel should be used. It appears in the channel list.",
  "이름 또는 이메일 검색": "Search by name or email",
  "이미 사용 중인 채널 ID입니다.": "That channel ID is already in use.",
  "이미 추가된 구성원입니다": "This member has already been added.",
  "일부 구성원을 추가하지 못했습니다. 다시 시도해 주세요.":
    "Some members could not be added. Please try again.",
  "일치하는 사용자가 없습니다.": "No matching users.",
  참여: "Join",
  "참여할 수 있는 공개 채널이 없습니다.": "There are no public channels to join.",
  "채널 ID": "Channel ID",
  "채널 검색": "Search channels",
  "채널 관리": "Manage channels",
  "채널 관리 정보를 불러오지 못했습니다.": "Could not load channel management details.",
  "채널 구성원": "Channel members",
  "채널 만들기": "Create channel",
  "채널 목록을 불러오지 못했습니다.": "Could not load channels.",
  "채널 복원": "Restore channel",
  "채널 이름 옆에 표시할 텍스트입니다.": "Text that appears next to the channel name in the header.",
  "채널 이름과 ID를 변경합니다.": "Change the channel name and ID.",
  "채널 이름과 ID를 변경합니다. 대화 기록은 그대로 유지됩니다.":
    "Rename this channel and its ID. The conversation history is preserved.",
  "채널 정보 저장": "Save channel details",
  "채널 정보를 불러오는 중…": "Loading channel details…",
  "채널에 참여하지 못했습니다.": "Could not join the channel.",
  "채널을 다시 목록에 표시하고 메시지 작성을 허용합니다.":
    "Return the channel to the list and allow new messages.",
  "채널을 만들지 못했습니다.": "Could not create the channel.",
  "채널을 보관하면 메시지를 새로 보낼 수 없습니다. 계속할까요?":
    "Archiving prevents new messages. Do you want to continue?",
  "추가 가능한 구성원을 불러오지 못했습니다.": "Could not load available members.",
  "추가 중…": "Adding…",
  추가됨: "Added",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
