export const english = {
  "AI 사용 한도를 저장하지 못했습니다.": "Could not save the AI usage limit.",
  "AI 사용량을 불러오지 못했습니다.": "Could not load AI usage.",
  "AI 연결 시험에 실패했습니다.": "AI connection test failed.",
  "AI 요약": "AI summaries",
  "AI 요약 설정을 불러오는 중…": "Loading AI summary settings…",
  "AI 요약 설정을 불러오지 못했습니다.": "Could not load AI summary settings.",
  "AI 요약 설정을 저장하지 못했습니다.": "Could not save AI summary settings.",
  "AI 요약 설정을 저장했습니다.": "AI summary settings saved.",
  "AI 제공자": "AI provider",
  "AI 제공자, 모델, 시스템 프롬프트와 조직 전체 토큰 사용량을 관리합니다.":
    "Manage the AI provider, model, system prompt, and organization-wide token usage.",
  "API 키": "API key",
  "API 키 입력": "Enter API key",
  "API 키(선택)": "API key (optional)",
  "Anthropic Messages API를 사용합니다.": "Uses the Anthropic Messages API.",
  "Google Gemini generateContent API를 사용합니다.": "Uses the Google Gemini generateContent API.",
  "Ollama, LM Studio, vLLM의 OpenAI 호환 API를 사용합니다.":
    "Uses the OpenAI-compatible API exposed by Ollama, LM Studio, or vLLM.",
  "Responses API와 계정의 모델 목록을 사용합니다.":
    "Uses the Responses API and the models available to the account.",
  "UTF-8 직렬화 크기를 서버에서 계산해 강제로 제한합니다.":
    "The server computes and enforces the UTF-8 serialized size.",
  개: " files",
  "그룹별 AI 사용 한도": "AI usage limits by group",
  "로컬 LLM": "Local LLM",
  "맵·리듀스 각 호출에 적용되는 비용 및 출력 상한입니다.":
    "Cost and output limit applied to each map and reduce call.",
  모델: "Model",
  "모델 목록을 불러오지 못했습니다.": "Could not load the model list.",
  "모델 호출당 최대 출력 토큰": "Maximum output tokens per model call",
  무제한: "Unlimited",
  "보관된 그룹은 AI 사용 정책을 변경할 수 없습니다.":
    "AI usage policies cannot be changed for an archived group.",
  "사용량을 불러오는 중…": "Loading usage…",
  "사용자 그룹별 1인당 일일 AI 요청 또는 토큰 한도를 설정합니다.":
    "Set a per-person daily AI request or token limit for each user group.",
  "사용자 요청": "User requests",
  "사용자 이름 또는 이메일 검색": "Search by user name or email",
  "사용자가 접근 가능한 채널의 메시지만 요약 입력으로 허용합니다.":
    "Allow only messages from channels the user can access as summary input.",
  "상한에 도달하면 결과에 일부 메시지만 포함되었음을 표시합니다.":
    "Results disclose when only part of the conversation fit within the limit.",
  "서버 상한으로 대량 메시지 추출과 과도한 추론 비용을 차단합니다.":
    "Server-side limits prevent oversized extraction and excessive inference cost.",
  "서버 주소": "Server address",
  "서버 환경변수의 키를 사용 중입니다.": "Using the key from the server environment.",
  "시스템 프롬프트": "System prompt",
  "실패 호출": "Failed calls",
  "암호화해 저장한 키를 사용 중입니다. 빈 칸은 기존 키를 유지합니다.":
    "Using an encrypted stored key. Leave blank to keep the existing key.",
  "연결 시험 중…": "Testing connection…",
  연결됨: "Connected",
  "요청당 최대 메시지": "Maximum messages per request",
  "요청당 최대 입력 크기(MiB)": "Maximum input per request (MiB)",
  "일일 요청 횟수": "Daily requests",
  "일일 토큰량": "Daily tokens",
  "일일 한도": "Daily limit",
  입력: "Input",
  "입력 상한": "Request limits",
  "입력 토큰": "Input tokens",
  "저장된 키 유지": "Keep stored key",
  "전체 기능의 비상 차단 스위치입니다. 끄면 요약 입력 API와 사용자 UI가 함께 닫힙니다.":
    "Emergency kill switch for the feature. Turning it off closes both summary APIs and user UI.",
  "전체 토큰": "Total tokens",
  "정책 없음": "No policy",
  "정책 우선순위": "Policy priority",
  "제공자 호출": "Provider calls",
  "제한 방식": "Limit type",
  "조건에 맞는 사용자 그룹이 없습니다.": "No user groups match these conditions.",
  "조직의 요약 방식입니다. 프롬프트 인젝션 방어 규칙은 별도로 고정 적용됩니다.":
    "Defines the organization summary style. Fixed prompt-injection defenses are applied separately.",
  "채널 요약": "Channel summaries",
  "최근 30일 토큰 사용량": "Token usage in the last 30 days",
  출력: "Output",
  "출력 토큰": "Output tokens",
  "캐시 입력": "Cached input",
  "클라이언트가 아닌 Pellora 서버가 선택한 제공자에 요청합니다.":
    "The Pellora server, not the client, sends requests to the selected provider.",
  "토큰/일": "tokens/day",
  "표시할 사용량이 없습니다.": "No usage to display.",
  "프롬프트나 대화 내용은 저장하지 않고 제공자가 보고한 토큰 수만 집계합니다.":
    "Only provider-reported token counts are aggregated; prompts and conversation content are not stored.",
  "한도 저장": "Save limit",
  "한도는 구성원 1명 기준이며 매일 00:00(Asia/Seoul)에 초기화됩니다. 여러 그룹에 속하면 우선순위가 가장 높은 정책을 적용합니다.":
    "Limits apply per member and reset daily at 00:00 Asia/Seoul. If a user belongs to multiple groups, the highest-priority policy applies.",
  "한도를 저장했습니다.": "Limit saved.",
  호출: "Calls",
  "회/일": "requests/day",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
