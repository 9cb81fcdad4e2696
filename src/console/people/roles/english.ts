/**
 * Gives the English wording for Korean texts of the role and permission screens, and makes those
 * texts known to the type `Texts`. The Korean text is itself the key, so it must match the text
 * passed to `t` character for character: "모두 해제" in `RolePermissions` finds "Clear direct grants"
 * here. Rewording the Korean in a component therefore means changing the key as well, while the
 * English can be reworded alone. Some entries are only parts of what is shown: `SystemRolesPage`
 * puts a colon and the date after "최근 저장", so "Last saved" carries neither.
 */
export const english = {
  "변경 사항 저장": "Save changes",
  "슬래시 명령어 관리": "Manage slash commands",
  "외부 서비스를 실행하는 슬래시 명령어를 생성, 변경 및 삭제할 수 있습니다.":
    "Create, update, and delete slash commands that run outside services.",
  "AI 기능": "AI features",
  "AI 도우미 사용": "Use the AI assistant",
  "허용된 대화와 문서를 근거로 AI 도우미에 질문할 수 있습니다.":
    "Ask the AI assistant about conversations and documents they may read.",
  "대화 요약 사용": "Use summaries",
  "오늘 대화와 선택한 메시지를 요약할 수 있습니다.": "Summarize today's conversations and selected messages.",
  "AI 글쓰기 사용": "Use AI writing",
  "메시지 작성·변환·번역과 답변 초안을 만들 수 있습니다.":
    "Write, change, and translate messages and draft replies.",
  "파일 분석 사용": "Use file analysis",
  "접근 가능한 첨부 파일을 요약·비교·분석할 수 있습니다.":
    "Summarize, compare, and analyze files they may read.",
  "데일리 리캡 관리": "Manage daily recaps",
  "개인 데일리 리캡의 대상과 배달 설정을 관리할 수 있습니다.":
    "Choose what their daily recap covers and how it arrives.",
  "투데이 브리핑 사용": "Use the today briefing",
  "오늘의 업무 브리핑을 조회하고 새로 만들 수 있습니다.": "Read today's briefing and have it made anew.",
  "AI 메모리 관리": "Manage AI memory",
  "개인 AI 메모리를 가져오고 검토·삭제할 수 있습니다.":
    "Import, review, and delete what the AI remembers for them.",
  "AI 예약 작업 관리": "Manage scheduled AI tasks",
  "허용된 AI 작업의 실행 일정을 만들고 중지할 수 있습니다.": "Schedule and stop the AI tasks they may run.",
  "연결한 캘린더 일정을 AI 근거로 조회할 수 있습니다.": "Let the AI read the calendars they have connected.",
  "명시적 승인 후 캘린더 일정을 생성·변경할 수 있습니다.": "Create and change events after approving them.",
  "회의 준비 사용": "Use meeting preparation",
  "일정과 허용 자료를 사용해 회의 준비 자료를 만들 수 있습니다.":
    "Have meetings prepared from events and material they may read.",
  "개인 Google·Microsoft 등 외부 자료 연결을 관리할 수 있습니다.":
    "Manage their own connections to Google, Microsoft, and others.",
  "AI 스킬 사용": "Use AI skills",
  "관리자가 허용한 선언형 AI 스킬을 실행할 수 있습니다.": "Run the AI skills that administrators allow.",
  "검토한 조직용 AI 스킬 버전을 게시할 수 있습니다.":
    "Publish reviewed versions of the organization's AI skills.",
  "AI 대시보드 만들기": "Create AI dashboards",
  "검증된 데이터로 AI 대시보드를 생성하고 저장할 수 있습니다.":
    "Create and keep AI dashboards from verified data.",
  "채널 관리 권한의 적용 범위": "Scope of channel management permissions",
  "아래 공개·비공개 채널의 설정 관리, 구성원 관리, 보관, 전환에 적용됩니다. 만든 사람만 관리하는 방식이 아니며, 채널을 만든 사람은 처음에 채널 관리자로 지정됩니다.":
    "This scope applies to settings, membership, archiving, and visibility changes below. Management is not limited to creators; a channel creator is initially assigned as a channel manager.",
  "공개·비공개 권한은 각각 적용되며, 채널 관리 권한만으로 비공개 대화 열람 권한이 생기지는 않습니다.":
    "Public and private permissions are applied separately. Channel management permissions alone do not grant access to private conversations.",
  "모든 구성원에게 허용하면, 일반 구성원은 참여 중인 공개·비공개 채널을 관리할 수 있습니다. 다른 사람이 만든 채널도 포함합니다. 팀 관리자가 이 권한을 상속하면 관리하는 팀 전체에 적용됩니다.":
    "With grants to all members, ordinary members can manage public and private channels they have joined, including channels created by others. Team administrators inherit these permissions throughout their team.",
  "채널 생성자는 자동으로 해당 채널의 관리자가 됩니다. 채널 관리자에게 직접 허용하면, 해당 사용자가 관리자로 지정된 공개·비공개 채널에만 적용됩니다. 모든 구성원에서 상속한 권한은 참여 중인 다른 채널에도 적용됩니다.":
    "Channel creators automatically become managers of their channel. Direct grants to channel managers apply only to public and private channels where they are assigned as managers. Permissions inherited from all members also apply to other channels they have joined.",
  "팀 관리자에게 허용하면, 관리하는 팀의 모든 공개·비공개 채널에 적용됩니다. 참여하지 않은 비공개 채널도 포함합니다.":
    "Grants to team administrators apply to every public and private channel in their team, including private channels they have not joined.",
  "슈퍼 관리자는 시스템 전체의 공개·비공개 채널을 관리할 수 있습니다. 이 권한표로 제한할 수 없습니다.":
    "System administrators can manage public and private channels throughout the system. This permission table cannot restrict them.",
  "@all, @channel로 채널의 모든 활성 구성원을 멘션할 수 있습니다.":
    "Mention every active channel member with @all or @channel.",
  "@here로 현재 접속 중인 채널 구성원을 멘션할 수 있습니다.":
    "Mention currently connected channel members with @here.",
  "공개 채널 관리자 지정·해제": "Assign or remove public channel managers",
  "공개 채널 구성원 관리": "Manage public channel members",
  "공개 채널 만들기": "Create public channels",
  "공개 채널 보관": "Archive public channels",
  "공개 채널 설정 관리": "Manage public channel settings",
  "공개 채널 전환": "Convert public channels",
  "공개 채널을 비공개 채널로 전환할 수 있습니다.": "Convert a public channel to a private channel.",
  "관리 가능한 사용자 그룹을 보관하거나 복원할 수 있습니다.": "Archive or restore user groups they manage.",
  "관리 가능한 사용자 그룹의 구성원을 변경할 수 있습니다.": "Change members of user groups they manage.",
  "관리 가능한 사용자 그룹의 이름과 멘션 이름을 변경할 수 있습니다.":
    "Change the name and mention handle of user groups they manage.",
  "관리 범위 안에서 다른 사용자가 쓴 글을 삭제할 수 있습니다.":
    "Delete messages written by others within the applicable management scope.",
  "관리 범위 안에서 다른 사용자가 쓴 글을 수정할 수 있습니다.":
    "Edit messages written by others within the applicable management scope.",
  "관리자로 지정된 채널 안에서만 추가 권한이 적용됩니다.":
    "Additional permissions apply only inside channels the user manages.",
  "관리하는 팀의 구성원, 채널 및 운영 기능에 적용됩니다.":
    "Permissions apply to members, channels, and operations in teams they administer.",
  "구성원에서 상속": "Inherited from members",
  "권한 체계를 불러오는 중…": "Loading the permission scheme…",
  "권한 체계를 불러오지 못했습니다.": "Could not load the permission scheme.",
  "권한 체계를 저장하지 못했습니다.": "Could not save the permission scheme.",
  "권한 체계를 저장했습니다.": "Permission scheme saved.",
  "그룹 구성원 관리": "Manage group members",
  "기존 구성원을 관리자로 지정하거나 관리자를 일반 구성원으로 변경할 수 있습니다. 관리자 추가·제거에는 구성원 관리 권한도 필요합니다.":
    "Promote existing members to managers or demote managers to members. Adding or removing a manager also requires member management permission.",
  "다른 사용자가 등록한 커스텀 이모지를 삭제할 수 있습니다.": "Delete custom emoji uploaded by other users.",
  "다른 사용자의 메시지 삭제": "Delete other users' messages",
  "다른 사용자의 메시지 수정": "Edit other users' messages",
  "다른 사용자의 커스텀 이모지 삭제": "Delete other users' custom emoji",
  "메시지 삭제 시간 정책 안에서 자신이 쓴 글을 삭제할 수 있습니다.":
    "Delete messages they authored within the configured deletion window.",
  "메시지 수정 시간 정책 안에서 자신이 쓴 글을 수정할 수 있습니다.":
    "Edit messages they authored within the configured edit window.",
  "메시지에 기본 또는 커스텀 이모지 반응을 추가할 수 있습니다.":
    "Add built-in or custom emoji reactions to messages.",
  "모두 직접 허용": "Grant all directly",
  "모두 해제": "Clear direct grants",
  "모든 구성원": "All members",
  "모든 구성원에서 허용한 권한도 함께 적용됩니다.":
    "Permissions enabled for all members also apply to this role.",
  "변경 사항이 없습니다.": "No changes.",
  "비공개 채널 관리자 지정·해제": "Assign or remove private channel managers",
  "비공개 채널 구성원 관리": "Manage private channel members",
  "비공개 채널 만들기": "Create private channels",
  "비공개 채널 보관": "Archive private channels",
  "비공개 채널 설정 관리": "Manage private channel settings",
  "비공개 채널 전환": "Convert private channels",
  "비공개 채널을 공개 채널로 전환할 수 있습니다.": "Convert a private channel to a public channel.",
  "비공개 채널을 보관하거나 다시 활성화할 수 있습니다.": "Archive a private channel or make it active again.",
  "사용자 그룹 만들기": "Create user groups",
  "사용자 그룹 보관": "Archive user groups",
  "사용자 그룹 편집": "Edit user groups",
  "새 멘션용 사용자 그룹을 만들 수 있습니다.": "Create a new user group for group mentions.",
  "새 팀과 기본 채널을 만들 수 있습니다.": "Create a new team and its default channel.",
  "소속 팀에 새 공개 채널을 만들 수 있습니다.": "Create a new public channel in the current team.",
  "소속 팀에 새 비공개 채널을 만들 수 있습니다.": "Create a new private channel in the current team.",
  "슈퍼 관리자는 보안을 위해 항상 모든 권한을 가집니다.":
    "Super admins always have every permission for security and recovery.",
  "시스템 전체 권한을 가지며 이 권한표에서 제한할 수 없습니다.":
    "Has every system permission and cannot be restricted in this permission scheme.",
  "아웃고잉 웹훅 관리": "Manage outgoing webhooks",
  "아웃고잉 웹훅을 생성, 변경 및 삭제할 수 있습니다.": "Create, update, and delete outgoing webhooks.",
  "역할 선택": "Select role",
  "역할별 권한을 설정합니다. 상위 역할에는 모든 구성원 권한이 함께 적용됩니다.":
    "Configure permissions by role. Higher roles also receive all-member permissions.",
  "인커밍 웹훅 관리": "Manage incoming webhooks",
  "인커밍 웹훅을 생성, 변경 및 삭제할 수 있습니다.": "Create, update, and delete incoming webhooks.",
  "일반 구성원을 추가하거나 제거할 수 있습니다. 관리자 지정·해제는 별도 권한입니다.":
    "Add or remove ordinary members. Assigning or removing manager roles requires a separate permission.",
  "자신의 메시지 삭제": "Delete own messages",
  "자신의 메시지 수정": "Edit own messages",
  "자신의 커스텀 이모지 삭제": "Delete own custom emoji",
  "자신이 등록한 커스텀 이모지를 삭제할 수 있습니다.": "Delete custom emoji they uploaded.",
  "저장되지 않은 변경 사항이 있습니다.": "You have unsaved changes.",
  "접근 가능한 비공개 채널의 설정을 변경할 수 있습니다.":
    "Change settings for private channels the user can access.",
  "접속자 멘션 사용": "Use online-member mentions",
  "직접 허용": "Direct grant",
  "참여 중인 채널과 다이렉트 메시지에 글을 쓸 수 있습니다.": "Post in joined channels and direct messages.",
  "채널 이름, 헤더 및 설명을 변경할 수 있습니다.": "Change the channel name, header, and description.",
  "채널 전체 멘션 사용": "Use full-channel mentions",
  "채널을 보관하거나 다시 활성화할 수 있습니다.": "Archive a channel or make it active again.",
  "초대 정책이 허용하는 범위에서 사용자를 팀에 초대할 수 있습니다.":
    "Invite users to the team when the invitation policy allows it.",
  "최근 저장": "Last saved",
  "커스텀 이모지 만들기": "Create custom emoji",
  "통합 및 커스텀 기능": "Integrations and customization",
  "팀 구성원 초대": "Invite team members",
  "팀에서 사용할 커스텀 이모지를 등록할 수 있습니다.": "Upload custom emoji for use in the team.",
  "항상 허용": "Always allowed",
  "허용 안 함": "Not allowed",
  "활성 사용자에게 기본으로 적용되는 권한입니다.": "Permissions applied to every active user by default.",
};

/**
 * The alias is needed because an interface can extend a named type but not a `typeof` expression
 * directly. It is taken from the object, so an entry added above becomes part of the type without
 * a second list to maintain. Without `as const` the values are plain strings: the type knows each
 * Korean key exactly but says nothing about the English wording, and changing a translation
 * changes no type.
 */
type English = typeof english;
/**
 * Adds to the module that declares `Texts` instead of declaring a new one. This works because the
 * file has an export and so counts as a module itself. The path is resolved from this folder, so
 * it has to change if the file moves. The block exists for the type checker alone and leaves
 * nothing at run time; the translations themselves travel only in the exported object.
 */
declare module "../../../language/texts" {
  // Interfaces of the same name merge, so these keys join those `Texts` already has. The body is
  // empty because `extends` brings in all the keys. A key that also comes from another such
  // declaration is accepted as long as its type is the same, here string, so the type checker does
  // not point out a text that is translated differently in two places.
  interface Texts extends English {}
}
