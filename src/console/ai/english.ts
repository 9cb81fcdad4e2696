/**
 * Gives the English wording for the Korean texts of the console's AI pages. The Korean text itself
 * is the key, so components write the sentence in place and the translation is found by it. A key
 * must therefore equal the text in the component to the letter, with its spaces, full stops and
 * the single "…" character: whoever rewords one has to reword the other. Texts with numbers put
 * into them are not kept here, as they have no fixed key; ModelField, for one, hands both
 * languages to t. A text used in two places, such as "문서 임베딩" as card title and switch title,
 * shares one translation.
 */
export const english = {
  "AI 글쓰기 회사 문체": "Company style for AI writing",
  "AI 기능 정책을 불러오는 중…": "Loading AI features…",
  "AI 기능 정책을 불러오지 못했습니다.": "Could not load the AI features.",
  "AI 기능 정책을 저장하지 못했습니다.": "Could not save the AI features.",
  "AI 기능 정책을 저장했습니다.": "AI features saved.",
  "AI 기능별 활성화·권한": "AI features and permissions",
  "AI 대시보드 생성": "AI dashboards",
  "AI 도우미 질문": "Questions to the AI assistant",
  "AI 메모리 가져오기": "AI memory import",
  "AI 사용 한도 그룹을 불러오지 못했습니다.": "Could not load the groups.",
  "AI 사용 한도를 저장하지 못했습니다.": "Could not save the AI usage limit.",
  "AI 사용량을 불러오지 못했습니다.": "Could not load AI usage.",
  "AI 스킬 실행": "Run AI skills",
  "AI 연결 시험에 실패했습니다.": "AI connection test failed.",
  "AI 예약 작업": "Scheduled AI tasks",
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
  "ChatGPT·Claude 내보내기에서 사용자가 선택한 기억만 가져옵니다.":
    "Imports only the memories that the person chooses from a ChatGPT or Claude export.",
  DeepSeek: "DeepSeek",
  "DeepSeek의 OpenAI 호환 Chat Completions API를 사용합니다.":
    "Uses DeepSeek's OpenAI-compatible Chat Completions API.",
  Gemini: "Gemini",
  "Google Gemini generateContent API를 사용합니다.": "Uses the Google Gemini generateContent API.",
  "Google Gemini 임베딩 API를 사용합니다.": "Uses the Google Gemini embedding API.",
  "Google·Microsoft 등 외부 자료 연결을 관리합니다.": "Connects Google, Microsoft and other sources.",
  "Ollama, LM Studio, vLLM의 OpenAI 호환 API를 사용합니다.":
    "Uses the OpenAI-compatible API exposed by Ollama, LM Studio, or vLLM.",
  OpenAI: "OpenAI",
  "OpenAI Embeddings API를 사용합니다.": "Uses the OpenAI Embeddings API.",
  "OpenAI 호환 /v1/embeddings 서버를 사용합니다.": "Uses an OpenAI-compatible /v1/embeddings server.",
  "PDF, Office, 표, 이미지 OCR 결과를 권한 범위 안에서 AI 답변 근거로 사용합니다.":
    "AI answers draw on PDF, Office, spreadsheet and image text, within what each person may see.",
  "Responses API와 계정의 모델 목록을 사용합니다.":
    "Uses the Responses API and the models available to the account.",
  "UTF-8 직렬화 크기를 서버에서 계산해 강제로 제한합니다.":
    "The server computes and enforces the UTF-8 serialized size.",
  "개발 예정": "Planned",
  "검색 벡터는 512차원으로 정규화됩니다. 제공자나 모델 변경 시 기존 문서는 백그라운드에서 한 번만 순차 재색인됩니다.":
    "Search vectors are normalized to 512 dimensions. After a change of provider or model, existing documents are indexed again once, in the background.",
  "검증된 데이터와 제한된 위젯으로 공유 가능한 대시보드를 만듭니다.":
    "Builds dashboards to share from verified data and a limited set of widgets.",
  "검토한 조직용 스킬 버전을 게시합니다.": "Publishes reviewed skills for the organization.",
  "공개 요금 정보 없음": "No public pricing",
  "공개 표준 API 요금 기준": "Based on public standard API prices",
  "공식 요금표": "Official price list",
  "관리자가 허용한 선언형 업무 스킬을 실행합니다.": "Runs declared work skills that administrators permit.",
  "그룹별 AI 사용 한도": "AI usage limits by group",
  "기능 스위치와 역할 권한을 모두 통과해야 실제 AI 요청이 실행됩니다.":
    "An AI request runs only when the feature is on and the person's role permits it.",
  "기능 정책 저장": "Save features",
  "기존 임베딩 키를 유지합니다. 새 값을 입력하면 암호화해 교체합니다.":
    "The stored embedding key is kept. A new one replaces it, encrypted.",
  "답변 생성 제공자와 독립적으로 문서를 벡터화합니다. DeepSeek를 사용해도 자체 호스팅 임베딩과 OpenSearch 하이브리드 검색을 함께 사용할 수 있습니다.":
    "Turns documents into vectors independently of the provider that writes answers. Self-hosted embeddings and OpenSearch hybrid search also work with DeepSeek.",
  "대화 요약": "Conversation summaries",
  "로컬 LLM": "Local LLM",
  "리캡, 브리핑과 허용된 스킬을 정해진 시간에 실행합니다.":
    "Runs recaps, briefings and permitted skills at set times.",
  "맵·리듀스 각 호출에 적용되는 비용 및 출력 상한입니다.":
    "Cost and output limit applied to each map and reduce call.",
  "메시지 작성, 변환, 번역과 맥락 기반 답변 초안을 만듭니다.":
    "Writes, rephrases and translates messages, and drafts replies from their context.",
  모델: "Model",
  "모델 목록을 불러오는 중…": "Loading models…",
  "모델 목록을 불러오지 못했습니다.": "Could not load the model list.",
  "모델 선택": "Choose a model",
  "모델 이름을 직접 입력": "Type the model's name",
  "모델 호출당 최대 출력 토큰": "Maximum output tokens per model call",
  "목록 새로고침": "Refresh list",
  무제한: "Unlimited",
  "문서 임베딩": "Document embeddings",
  "문서 임베딩 제공자": "Document embedding provider",
  "보관된 그룹은 AI 사용 정책을 변경할 수 없습니다.":
    "AI usage policies cannot be changed for an archived group.",
  "사용량을 불러오는 중…": "Loading usage…",
  "사용자 그룹별 1인당 일일 AI 요청 또는 토큰 한도를 설정합니다.":
    "Set a per-person daily AI request or token limit for each user group.",
  "사용자 승인 후 캘린더 일정을 만들거나 변경합니다.":
    "Creates or changes calendar events once the person has agreed.",
  "사용자 요청": "User requests",
  "사용자 이름 또는 이메일 검색": "Search by user name or email",
  "사용자가 놓친 결정, 할 일과 미해결 질문을 매일 전달합니다.":
    "Brings the decisions, tasks and open questions that a person has missed, every day.",
  "사용자가 접근 가능한 채널의 메시지만 요약 입력으로 허용합니다.":
    "Allow only messages from channels the user can access as summary input.",
  "산정 불가": "Unavailable",
  "상한에 도달하면 결과에 일부 메시지만 포함되었음을 표시합니다.":
    "Results disclose when only part of the conversation fit within the limit.",
  "새 기능은 구현과 검증이 끝날 때까지 기본 비활성 상태입니다.":
    "New features stay off until they are built and verified.",
  "서버 origin 또는 /v1 주소를 입력합니다. /embeddings 경로는 자동 구성됩니다.":
    "Enter the server's origin or its /v1 address. The /embeddings path is added automatically.",
  "서버 origin, /v1 또는 게이트웨이 경로를 입력합니다. 요청 경로는 자동으로 구성됩니다.":
    "Enter the server's origin, its /v1 address or a gateway path. The request path is added automatically.",
  "서버 상한으로 대량 메시지 추출과 과도한 추론 비용을 차단합니다.":
    "Server-side limits prevent oversized extraction and excessive inference cost.",
  "서버 환경변수의 키를 사용 중입니다.": "Using the key from the server environment.",
  "선택한 제공자의 API 키를 입력하세요.": "Enter an API key of the chosen provider.",
  "선택한 첨부 파일을 구조화해 요약하고 비교·분석합니다.":
    "Summarizes, compares and analyzes chosen attachments.",
  "시스템 프롬프트": "System prompt",
  "실패 호출": "Failed calls",
  "암호화해 저장한 키를 사용 중입니다. 빈 칸은 기존 키를 유지합니다.":
    "Using an encrypted stored key. Leave blank to keep the existing key.",
  "역할별 권한 설정": "Permissions by role",
  "연결 시험 중…": "Testing connection…",
  "연결한 캘린더 일정을 브리핑과 회의 준비에 사용합니다.":
    "Uses events of connected calendars for briefings and meeting preparation.",
  "예상 비용은 공개 표준 요금 기준이며 캐시·배치 할인, 장문 입력, 도구 호출, 게이트웨이 가산금과 자체 호스팅 인프라 비용은 포함하지 않습니다.":
    "Estimated cost uses public standard prices and excludes cached or batch discounts, long-context and tool charges, gateway markups, and self-hosted infrastructure costs.",
  "예상 표준 비용": "Estimated standard cost",
  "예상 표준 요금": "Estimated standard price",
  "오늘의 멘션, 일정, 만기 작업과 변경 자료를 우선순위로 정리합니다.":
    "Puts today's mentions, events, due tasks and changed documents in order of priority.",
  "요청당 최대 메시지": "Maximum messages per request",
  "요청당 최대 입력 크기(MiB)": "Maximum input per request (MiB)",
  "인증이 없는 로컬 서버라면 비워둘 수 있습니다.": "Leave blank for a local server without authentication.",
  "인증이 없는 사내 임베딩 서버라면 비워둘 수 있습니다.":
    "Leave blank for an internal embedding server without authentication.",
  "일일 요청 횟수": "Daily requests",
  "일일 토큰량": "Daily tokens",
  "일일 한도": "Daily limit",
  "일정과 허용된 대화·문서로 의제와 확인 질문을 준비합니다.":
    "Prepares agendas and questions from events and from permitted conversations and documents.",
  "임베딩 API 키": "Embedding API key",
  "임베딩 API 키(선택)": "Embedding API key (optional)",
  "임베딩 모델": "Embedding model",
  "임베딩 서버 주소": "Embedding server address",
  "임베딩 시험 중…": "Testing embeddings…",
  "임베딩 연결 시험": "Test embedding connection",
  "임베딩 연결 시험에 실패했습니다.": "Embedding connection test failed.",
  "임베딩 연결 실패": "Embedding connection failed",
  "임베딩 연결됨": "Embeddings connected",
  "임베딩 제공자의 API 키를 입력하세요.": "Enter an API key of the embedding provider.",
  입력: "Input",
  "입력 상한": "Request limits",
  "입력 토큰": "Input tokens",
  "자체 호스팅": "Self-hosted",
  "자체 호스팅 · API 토큰 요금 없음": "Self-hosted · no API token charges",
  "작성 보조 결과에 공통 적용할 문체 원칙입니다. 개인 메시지 학습 없이 조직 기준만 사용합니다.":
    "Style rules for everything that AI helps to write. Only the organization's rules are used; nothing is learned from personal messages.",
  "저장된 임베딩 API 키 삭제": "Delete the stored embedding API key",
  "저장된 키 유지": "Keep stored key",
  "저장하지 않은 제공자 설정으로 안전하게 시험합니다.":
    "Safely tests the provider settings before they are saved.",
  "전체 기능의 비상 차단 스위치입니다. 끄면 요약 입력 API와 사용자 UI가 함께 닫힙니다.":
    "Emergency kill switch for the feature. Turning it off closes both summary APIs and user UI.",
  "전체 토큰": "Total tokens",
  "접근 가능한 대화와 첨부 문서를 근거로 질문에 답합니다.":
    "Answers questions from the conversations and documents that the person may see.",
  "정책 없음": "No policy",
  "정책 우선순위": "Policy priority",
  "정책 우선순위는 0부터 1,000까지의 정수입니다.": "The priority is a whole number from 0 to 1,000.",
  "제공자 호출": "Provider calls",
  "제공자에서 사용 가능한 텍스트 생성 모델을 불러오고 있습니다.":
    "Loading the provider's text generation models.",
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
  "투데이 브리핑": "Today's briefing",
  "파일 요약·분석": "File summaries and analysis",
  "표시할 사용량이 없습니다.": "No usage to display.",
  "표준 텍스트 요금이며 캐시, 배치, 장문 입력과 도구 호출 요금은 별도입니다.":
    "Standard text price. Caching, batches, long input and tool calls are charged separately.",
  "프롬프트나 대화 내용은 저장하지 않고 제공자가 보고한 토큰 수만 집계합니다.":
    "Only provider-reported token counts are aggregated; prompts and conversation content are not stored.",
  "한도 저장": "Save limit",
  "한도는 구성원 1명 기준이며 매일 00:00(Asia/Seoul)에 초기화됩니다. 여러 그룹에 속하면 우선순위가 가장 높은 정책을 적용합니다.":
    "Limits apply per member and reset daily at 00:00 Asia/Seoul. If a user belongs to multiple groups, the highest-priority policy applies.",
  "한도를 저장했습니다.": "Limit saved.",
  "현재 서버 주소로 모델을 조회하며, 조회 실패 시 모델 이름을 직접 입력할 수 있습니다.":
    "Models are looked up at this server address. If that fails, you can type the model's name.",
  "현재 입력한 API 키로 제공자의 모델 목록을 조회합니다.":
    "The provider's models are looked up with the API key entered here.",
  "현재 입력한 API 키를 조회와 연결 시험에 사용합니다.":
    "The API key entered here is used to look up models and to test the connection.",
  "현재 채널의 오늘 대화와 사용자가 선택한 메시지를 요약합니다.":
    "Summarizes today's conversation in a channel, and chosen messages.",
  호출: "Calls",
  "회/일": "requests/day",
};

/**
 * Derived from the object, so a new entry above is known to the type at once and nothing has to be
 * listed twice. The object is not declared "as const": the keys are exact, while each value is
 * simply a string. A translation can thus be reworded without any change to the types, but a
 * renamed key changes them.
 */
type English = typeof english;
/**
 * Extends the Texts interface of the language module from here, so that the entries can stay
 * beside the pages that use them. The path is relative and has to lead to that very module; if
 * either file moves, it must be changed too. All of this exists for the compiler only and puts no
 * text into the running program, so the object above still has to be imported where translations
 * are looked up.
 */
declare module "../../language/texts" {
  // Interfaces of the same name merge, so this adds the keys above to those that Texts has already
  // and replaces none. The body is empty because everything comes from English. A key that Texts
  // also gets from elsewhere as a string raises no error, since both types agree, so the compiler
  // won't point out two differing translations of one text.
  interface Texts extends English {}
}
