/*
 * Turns a catalogue topic into the full guide that its page shows. The topic's number picks a
 * range, which gives audience, platforms and a usual starting place, and also picks the texts on
 * permission and trouble. General sentences are filled in from title and summary, and a detailed
 * guide for that number replaces those it has its own version of. Everything hangs on the
 * numbering, so inserting or moving a topic means adjusting the ranges, the thresholds and the
 * detailed guides together.
 */
import type { Topic } from "../topics";
import { type DetailedGuide, detailedGuides } from "./detailed-guides";

/** Whom a range of topics is for, where it works and where one begins. */
interface TopicRange {
  readonly first: number;
  readonly last: number;
  readonly audience: string;
  readonly platforms: string;
  readonly path: string;
}

const everywhere = "Web · Desktop · Android · 모바일 Web";
const atDesks = "Web · Desktop";

/**
 * Kept apart from the list because metadataFor also falls back on it.
 */
const everybody: TopicRange = {
  first: 1,
  last: 10,
  audience: "모든 사용자",
  platforms: everywhere,
  path: "빠른 시작",
};

/**
 * Both ends are inclusive and the ranges adjoin without overlap, from 1 to 170.
 */
const ranges: readonly TopicRange[] = [
  everybody,
  { first: 11, last: 23, audience: "모든 사용자", platforms: everywhere, path: "프로필 메뉴 → 설정" },
  { first: 24, last: 31, audience: "모든 사용자", platforms: everywhere, path: "왼쪽 팀 레일과 사이드바" },
  { first: 32, last: 45, audience: "채널 구성원", platforms: everywhere, path: "채널 헤더 또는 채널 정보" },
  { first: 46, last: 52, audience: "대화 참여자", platforms: everywhere, path: "사이드바 → 다이렉트 메시지" },
  {
    first: 53,
    last: 65,
    audience: "메시지 작성 권한이 있는 사용자",
    platforms: everywhere,
    path: "채널·DM 하단 메시지 작성창",
  },
  {
    first: 66,
    last: 76,
    audience: "대화 참여자",
    platforms: everywhere,
    path: "메시지에 마우스를 올리거나 길게 누르기",
  },
  {
    first: 77,
    last: 87,
    audience: "파일 접근 권한이 있는 사용자",
    platforms: everywhere,
    path: "메시지의 첨부 파일",
  },
  { first: 88, last: 99, audience: "모든 사용자", platforms: everywhere, path: "상단 검색 또는 단축키" },
  {
    first: 100,
    last: 122,
    audience: "AI 사용 권한이 있는 사용자",
    platforms: everywhere,
    path: "상단 AI 버튼 → AI 도우미",
  },
  {
    first: 123,
    last: 129,
    audience: "AI 글쓰기 권한이 있는 사용자",
    platforms: everywhere,
    path: "메시지 작성창 → AI",
  },
  {
    first: 130,
    last: 137,
    audience: "외부 자료 사용 권한이 있는 사용자",
    platforms: atDesks,
    path: "AI 도우미 → 연결된 앱",
  },
  {
    first: 138,
    last: 154,
    audience: "슈퍼 관리자",
    platforms: atDesks,
    path: "관리 콘솔(제품 메뉴 → 시스템 콘솔)",
  },
  {
    first: 155,
    last: 170,
    audience: "설치·운영 담당자",
    platforms: "서버 환경",
    path: "서버 운영 환경과 관리 콘솔",
  },
];

function metadataFor({ number }: Topic): TopicRange {
  // A number outside all ranges, such as 171, gets the first range's data instead of failing.
  return ranges.find(({ first, last }) => first <= number && number <= last) ?? everybody;
}

function permissionFor({ number }: Topic, audience: string): string {
  // The thresholds must be tested from the highest down: 160 also passes 138, 100 and 77, and
  // would get the wrong text in another order.
  if (number >= 155) {
    return "운영 권한과 서버 접근이 필요합니다. 설명서의 값보다 설치 환경의 구성과 보안 정책이 우선합니다.";
  }
  if (number >= 138) {
    return `${audience}만 사용할 수 있습니다. 화면을 보여 줄지, 작업을 실행해도 되는지는 서버가 다시 확인합니다.`;
  }
  if (number >= 100) {
    return "관리자가 AI 기능을 허용해야 합니다. 내가 볼 수 있는 대화와 문서만 쓰이며 AI 사용 한도가 적용됩니다.";
  }
  if (number >= 77) {
    return "원본 메시지와 파일을 볼 수 있는 사용자만 쓸 수 있습니다. 파일 크기와 지원 형식은 관리자 설정에 따릅니다.";
  }
  return "내가 참여할 수 있는 팀, 채널, 다이렉트 메시지에서만 쓸 수 있습니다. 메뉴가 보이지 않으면 관리자 정책과 내 역할을 확인하세요.";
}

function troubleFor({ number }: Topic): string {
  if (number >= 155) {
    return "상태 화면과 서비스 로그를 먼저 확인하세요. 바꾸기 전에 백업과 되돌릴 방법을 준비하고, 원인을 모른 채 운영 중인 서버를 강제로 다시 시작하지 마세요.";
  }
  // This boundary is not that of a range: 122 lies in the range from 100 to 122 but gets the
  // advice on saving, while 121 gets that on AI.
  if (number >= 122) {
    return "저장 버튼이 꺼져 있는지, 필수 값과 권한이 갖추어졌는지 확인하세요. 저장한 뒤에는 그 기능의 화면에서 반영되었는지 확인하세요.";
  }
  if (number >= 100) {
    return "AI 제공자 연결, 기능 권한, 사용 한도, 고른 범위와 기간을 확인하세요. 근거 링크가 열리지 않으면 원문을 볼 권한이 바뀌었을 수 있습니다.";
  }
  return "새로 고치기 전에 연결 상태와 권한 안내를 확인하세요. 계속 실패하면 시각, 사용한 메뉴, 화면에 나온 오류 문구를 관리자에게 알려 주세요.";
}

/**
 * The path is handed in already chosen, so that the first step names the same place as the guide's
 * own path field.
 */
function stepsFor({ title, summary }: Topic, path: string): readonly string[] {
  return [
    `${path}에서 ‘${title}’ 기능을 찾습니다.`,
    `화면의 안내에 따라 필요한 것을 확인합니다: ${summary}.`,
    "마친 뒤 관련 화면, 알림, 기록에 결과가 보이는지 확인합니다.",
  ];
}

export interface Guide extends DetailedGuide {
  readonly audience: string;
  readonly platforms: string;
  /** Where one begins. */
  readonly path: string;
  readonly permission: string;
  readonly trouble: string;
}

/** All that the manual says of a topic. */
export function describeTopic(topic: Topic): Guide {
  // The order of the fields below matters. The detailed guide is spread after the general purpose,
  // steps and result, so its versions win, and a number without one adds nothing. Permission and
  // trouble come last and cannot be replaced by it.
  const { title, summary, number } = topic;
  const { audience, platforms, ...range } = metadataFor(topic);
  // The topic's own path goes before that of its range.
  const path = topic.path ?? range.path;
  return {
    audience,
    platforms,
    path,
    purpose: `‘${title}’에서 ‘${summary}’을(를) 확인하고 처리하는 방법을 설명합니다.`,
    steps: stepsFor(topic, path),
    result: `‘${title}’ 작업의 결과는 관련 화면에 나타나며, 알림이나 기록에서 다시 확인할 수 있습니다.`,
    ...detailedGuides[number],
    permission: permissionFor(topic, audience),
    trouble: troubleFor(topic),
  };
}
