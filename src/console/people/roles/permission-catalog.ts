/*
 * Supplies the fixed Korean texts for the system roles and for the permissions that can be allowed
 * to them. The role table is looked up by role, while the catalogue is an ordered list of
 * categories, each with its own ordered list of permissions. Nothing here grants or checks a
 * right: the data ties a key from the contract to the words that explain it. The order of the
 * catalogue matters, because its keys, read from top to bottom, have to match the contract's list
 * of keys one for one.
 */
import type { PermissionKey, SystemRole } from "../../../contracts/console/roles";
import type { KnownText } from "../../../language/texts";
import type { IconName } from "../../../ui/Icon";

/**
 * The table built from this is a Record over SystemRole, so a role added to the contract does not
 * compile until it has an entry here, and an entry for an unknown role does not compile either.
 * The fields are readonly because the same objects serve everyone who imports the table.
 */
interface RoleInfo {
  /**
   * Typed as KnownText rather than string, so a wording that the language module does not know is
   * refused by the compiler. Whoever rewords a title here has to keep the two in step.
   */
  readonly title: KnownText;
  /**
   * Says in one sentence whom or what the role covers; the finer rules about channels belong in
   * channelScope. Those depend on where a right comes from: allowed to every member, it covers the
   * channels a member takes part in, but once a team administrator inherits it, it covers the
   * whole team they manage.
   */
  readonly description: KnownText;
  /**
   * Need not differ between roles: three of them share the shield, and only system_admin, which
   * the table cannot restrict, has the key.
   */
  readonly icon: IconName;
  /** Where its rights over channels hold. */
  readonly channelScope: KnownText;
}

/** The roles, each with more rights than the one before. */
export const systemRoleTable: Readonly<Record<SystemRole, RoleInfo>> = {
  member: {
    title: "모든 구성원",
    description: "활성 사용자에게 기본으로 적용되는 권한입니다.",
    icon: "shield",
    channelScope:
      "모든 구성원에게 허용하면, 일반 구성원은 참여 중인 공개·비공개 채널을 관리할 수 있습니다. 다른 사람이 만든 채널도 포함합니다. 팀 관리자가 이 권한을 상속하면 관리하는 팀 전체에 적용됩니다.",
  },
  channel_manager: {
    title: "채널 관리자",
    description: "관리자로 지정된 채널 안에서만 추가 권한이 적용됩니다.",
    icon: "shield",
    channelScope:
      "채널 생성자는 자동으로 해당 채널의 관리자가 됩니다. 채널 관리자에게 직접 허용하면, 해당 사용자가 관리자로 지정된 공개·비공개 채널에만 적용됩니다. 모든 구성원에서 상속한 권한은 참여 중인 다른 채널에도 적용됩니다.",
  },
  workspace_admin: {
    title: "팀 관리자",
    description: "관리하는 팀의 구성원, 채널 및 운영 기능에 적용됩니다.",
    icon: "shield",
    channelScope:
      "팀 관리자에게 허용하면, 관리하는 팀의 모든 공개·비공개 채널에 적용됩니다. 참여하지 않은 비공개 채널도 포함합니다.",
  },
  system_admin: {
    title: "슈퍼 관리자",
    description: "시스템 전체 권한을 가지며 이 권한표에서 제한할 수 없습니다.",
    icon: "key",
    channelScope:
      "슈퍼 관리자는 시스템 전체의 공개·비공개 채널을 관리할 수 있습니다. 이 권한표로 제한할 수 없습니다.",
  },
};

/**
 * One right that can be allowed. It carries no state, neither whether it is allowed nor to whom,
 * so the same entry can serve each role.
 */
interface Permission {
  /**
   * The type catches a misspelt key, but not one that is left out, listed twice or put in another
   * place. The test on the flattened list catches those, so a new permission has to be added to
   * the contract and here, at the same position.
   */
  readonly key: PermissionKey;
  /**
   * Written by hand and not derived from the key, so the two can differ in wording: group.delete,
   * for instance, has a title and description about archiving and restoring a group. Change the
   * text freely, but the key only together with the contract.
   */
  readonly title: KnownText;
  /**
   * Also the only place here that tells of conditions between permissions. Both manage_roles
   * entries, for example, say that adding or removing a channel's managers needs the right to
   * manage members as well; no field expresses this, so code that reads the catalogue cannot learn
   * it from the data.
   */
  readonly description: KnownText;
}

/**
 * A heading with its permissions. Categories have no key of their own, and their order counts: the
 * first one holds two permissions, team.create and team.invite_members, so channel.public.create,
 * which opens the second, has to be the third key of the contract.
 */
interface PermissionCategory {
  /**
   * Independent of the prefixes of the keys below it: the category for integrations also holds the
   * custom_emoji keys.
   */
  readonly title: KnownText;
  /**
   * A permission belongs to one category only. Listed under two, its key would turn up twice in
   * the flattened list and no longer match the contract.
   */
  readonly permissions: readonly Permission[];
}

/** Everything that can be allowed, by what it concerns. */
export const permissionCatalog: readonly PermissionCategory[] = [
  {
    title: "팀",
    permissions: [
      { key: "team.create", title: "팀 만들기", description: "새 팀과 기본 채널을 만들 수 있습니다." },
      {
        key: "team.invite_members",
        title: "팀 구성원 초대",
        description: "초대 정책이 허용하는 범위에서 사용자를 팀에 초대할 수 있습니다.",
      },
    ],
  },
  {
    title: "공개 채널",
    permissions: [
      {
        key: "channel.public.create",
        title: "공개 채널 만들기",
        description: "소속 팀에 새 공개 채널을 만들 수 있습니다.",
      },
      {
        key: "channel.public.manage_settings",
        title: "공개 채널 설정 관리",
        description: "채널 이름, 헤더 및 설명을 변경할 수 있습니다.",
      },
      {
        key: "channel.public.manage_members",
        title: "공개 채널 구성원 관리",
        description: "일반 구성원을 추가하거나 제거할 수 있습니다. 관리자 지정·해제는 별도 권한입니다.",
      },
      {
        key: "channel.public.manage_roles",
        title: "공개 채널 관리자 지정·해제",
        description:
          "기존 구성원을 관리자로 지정하거나 관리자를 일반 구성원으로 변경할 수 있습니다. 관리자 추가·제거에는 구성원 관리 권한도 필요합니다.",
      },
      {
        key: "channel.public.archive",
        title: "공개 채널 보관",
        description: "채널을 보관하거나 다시 활성화할 수 있습니다.",
      },
      {
        key: "channel.public.convert",
        title: "공개 채널 전환",
        description: "공개 채널을 비공개 채널로 전환할 수 있습니다.",
      },
    ],
  },
  {
    title: "비공개 채널",
    permissions: [
      {
        key: "channel.private.create",
        title: "비공개 채널 만들기",
        description: "소속 팀에 새 비공개 채널을 만들 수 있습니다.",
      },
      {
        key: "channel.private.manage_settings",
        title: "비공개 채널 설정 관리",
        description: "접근 가능한 비공개 채널의 설정을 변경할 수 있습니다.",
      },
      {
        key: "channel.private.manage_members",
        title: "비공개 채널 구성원 관리",
        description: "일반 구성원을 추가하거나 제거할 수 있습니다. 관리자 지정·해제는 별도 권한입니다.",
      },
      {
        key: "channel.private.manage_roles",
        title: "비공개 채널 관리자 지정·해제",
        description:
          "기존 구성원을 관리자로 지정하거나 관리자를 일반 구성원으로 변경할 수 있습니다. 관리자 추가·제거에는 구성원 관리 권한도 필요합니다.",
      },
      {
        key: "channel.private.archive",
        title: "비공개 채널 보관",
        description: "비공개 채널을 보관하거나 다시 활성화할 수 있습니다.",
      },
      {
        key: "channel.private.convert",
        title: "비공개 채널 전환",
        description: "비공개 채널을 공개 채널로 전환할 수 있습니다.",
      },
    ],
  },
  {
    title: "메시지",
    permissions: [
      {
        key: "message.create",
        title: "메시지 작성",
        description: "참여 중인 채널과 다이렉트 메시지에 글을 쓸 수 있습니다.",
      },
      {
        key: "message.edit_own",
        title: "자신의 메시지 수정",
        description: "메시지 수정 시간 정책 안에서 자신이 쓴 글을 수정할 수 있습니다.",
      },
      {
        key: "message.edit_others",
        title: "다른 사용자의 메시지 수정",
        description: "관리 범위 안에서 다른 사용자가 쓴 글을 수정할 수 있습니다.",
      },
      {
        key: "message.delete_own",
        title: "자신의 메시지 삭제",
        description: "메시지 삭제 시간 정책 안에서 자신이 쓴 글을 삭제할 수 있습니다.",
      },
      {
        key: "message.delete_others",
        title: "다른 사용자의 메시지 삭제",
        description: "관리 범위 안에서 다른 사용자가 쓴 글을 삭제할 수 있습니다.",
      },
      {
        key: "message.react",
        title: "메시지 반응",
        description: "메시지에 기본 또는 커스텀 이모지 반응을 추가할 수 있습니다.",
      },
      {
        key: "message.mention_channel",
        title: "채널 전체 멘션 사용",
        description: "@all, @channel로 채널의 모든 활성 구성원을 멘션할 수 있습니다.",
      },
      {
        key: "message.mention_here",
        title: "접속자 멘션 사용",
        description: "@here로 현재 접속 중인 채널 구성원을 멘션할 수 있습니다.",
      },
    ],
  },
  {
    title: "통합 및 커스텀 기능",
    permissions: [
      {
        key: "integration.incoming_webhook.manage",
        title: "인커밍 웹훅 관리",
        description: "인커밍 웹훅을 생성, 변경 및 삭제할 수 있습니다.",
      },
      {
        key: "integration.outgoing_webhook.manage",
        title: "아웃고잉 웹훅 관리",
        description: "아웃고잉 웹훅을 생성, 변경 및 삭제할 수 있습니다.",
      },
      {
        key: "integration.slash_command.manage",
        title: "슬래시 명령어 관리",
        description: "외부 서비스를 실행하는 슬래시 명령어를 생성, 변경 및 삭제할 수 있습니다.",
      },
      {
        key: "custom_emoji.create",
        title: "커스텀 이모지 만들기",
        description: "팀에서 사용할 커스텀 이모지를 등록할 수 있습니다.",
      },
      {
        key: "custom_emoji.delete_own",
        title: "자신의 커스텀 이모지 삭제",
        description: "자신이 등록한 커스텀 이모지를 삭제할 수 있습니다.",
      },
      {
        key: "custom_emoji.delete_others",
        title: "다른 사용자의 커스텀 이모지 삭제",
        description: "다른 사용자가 등록한 커스텀 이모지를 삭제할 수 있습니다.",
      },
    ],
  },
  {
    title: "사용자 그룹",
    permissions: [
      {
        key: "group.create",
        title: "사용자 그룹 만들기",
        description: "새 멘션용 사용자 그룹을 만들 수 있습니다.",
      },
      {
        key: "group.manage_members",
        title: "그룹 구성원 관리",
        description: "관리 가능한 사용자 그룹의 구성원을 변경할 수 있습니다.",
      },
      {
        key: "group.edit",
        title: "사용자 그룹 편집",
        description: "관리 가능한 사용자 그룹의 이름과 멘션 이름을 변경할 수 있습니다.",
      },
      {
        key: "group.delete",
        title: "사용자 그룹 보관",
        description: "관리 가능한 사용자 그룹을 보관하거나 복원할 수 있습니다.",
      },
    ],
  },
  {
    title: "AI 기능",
    permissions: [
      {
        key: "ai.assistant.use",
        title: "AI 도우미 사용",
        description: "허용된 대화와 문서를 근거로 AI 도우미에 질문할 수 있습니다.",
      },
      {
        key: "ai.summary.use",
        title: "대화 요약 사용",
        description: "오늘 대화와 선택한 메시지를 요약할 수 있습니다.",
      },
      {
        key: "ai.writing.use",
        title: "AI 글쓰기 사용",
        description: "메시지 작성·변환·번역과 답변 초안을 만들 수 있습니다.",
      },
      {
        key: "ai.file_analysis.use",
        title: "파일 분석 사용",
        description: "접근 가능한 첨부 파일을 요약·비교·분석할 수 있습니다.",
      },
      {
        key: "ai.recap.manage",
        title: "데일리 리캡 관리",
        description: "개인 데일리 리캡의 대상과 배달 설정을 관리할 수 있습니다.",
      },
      {
        key: "ai.briefing.use",
        title: "투데이 브리핑 사용",
        description: "오늘의 업무 브리핑을 조회하고 새로 만들 수 있습니다.",
      },
      {
        key: "ai.memory.manage",
        title: "AI 메모리 관리",
        description: "개인 AI 메모리를 가져오고 검토·삭제할 수 있습니다.",
      },
      {
        key: "ai.schedule.manage",
        title: "AI 예약 작업 관리",
        description: "허용된 AI 작업의 실행 일정을 만들고 중지할 수 있습니다.",
      },
      {
        key: "ai.calendar.read",
        title: "일정 조회",
        description: "연결한 캘린더 일정을 AI 근거로 조회할 수 있습니다.",
      },
      {
        key: "ai.calendar.write",
        title: "일정 변경",
        description: "명시적 승인 후 캘린더 일정을 생성·변경할 수 있습니다.",
      },
      {
        key: "ai.meeting.prepare",
        title: "회의 준비 사용",
        description: "일정과 허용 자료를 사용해 회의 준비 자료를 만들 수 있습니다.",
      },
      {
        key: "ai.connector.connect",
        title: "외부 SaaS 연결",
        description: "개인 Google·Microsoft 등 외부 자료 연결을 관리할 수 있습니다.",
      },
      {
        key: "ai.skill.use",
        title: "AI 스킬 사용",
        description: "관리자가 허용한 선언형 AI 스킬을 실행할 수 있습니다.",
      },
      {
        key: "ai.skill.publish",
        title: "AI 스킬 게시",
        description: "검토한 조직용 AI 스킬 버전을 게시할 수 있습니다.",
      },
      {
        key: "ai.dashboard.create",
        title: "AI 대시보드 만들기",
        description: "검증된 데이터로 AI 대시보드를 생성하고 저장할 수 있습니다.",
      },
    ],
  },
];
