/**
 * Gives the English wording for the Korean texts of the meeting screens, with the Korean text
 * itself as the key. Components pass that same text to the translator, so a changed text needs the
 * same change here, down to spaces, middle dots and the ellipsis. Some values are parts of a
 * longer line and are worded to fit it: the records dialog puts "End", a time, a dot, "kept until"
 * and another time in a row. The types at the end make the keys known to the shared language
 * module.
 */
export const english = {
  "LDAP 로그인 후 회의를 시작합니다.": "Signs in with LDAP and starts the meeting.",
  "Pellora에서 열기": "Open in Pellora",
  "공유할 화면 또는 창을 선택하세요": "Choose a screen or window to share",
  "그룹 화상 회의": "Group video meeting",
  "그룹 회의": "Group meeting",
  "그룹 회의 · 화면 공유": "Group meeting · screen sharing",
  "그룹 회의 만들기": "Set up a group meeting",
  "그룹 회의 초대": "Invitation to a group meeting",
  "기록 더 보기": "Show more",
  "기록을 불러오는 중입니다…": "Loading the record…",
  "기본 브라우저에서 회의를 엽니다.": "Opens the meeting in your default browser.",
  "보관 만료": "kept until",
  "보관 중인 기록이 없습니다. 기록 기능 적용 전 회의이거나 보관 기간이 지났을 수 있습니다.":
    "There is no record. The meeting may be older than the recording of meetings, or the time for keeping it is over.",
  "브라우저에서 열기": "Open in the browser",
  "비밀번호 보호": "Protected by a password",
  "비밀번호 설정 · 카드 공유": "Set password and share",
  "비밀번호 설정 중…": "Setting the password…",
  "비밀번호 표시": "Show password",
  "비밀번호는 회의 카드에 표시되지 않습니다. 참여자에게 별도로 전달해 주세요.":
    "The card does not show the password. Give it to the participants yourself.",
  "상태 기록 없음": "No record",
  "상태 확인 불가": "Unavailable",
  "상태 확인 중": "Checking",
  "선택한 화면의 내용이 회의 참여자에게 보입니다.": "The participants will see what is on it.",
  "시작 전": "Not started",
  "시작 전 비밀번호 설정 필요": "Needs a password before it starts",
  "앱 안에서 회의를 엽니다.": "Opens the meeting inside the app.",
  "이 회의에 저장된 전사 내용이 없습니다. 회의 중 자막을 켠 뒤 인식된 내용만 보관합니다.":
    "There is no transcript of this meeting. Only what is recognized while captions are on is kept.",
  "이 회의에 저장된 전체 채팅이 없습니다. 개인 간 비공개 채팅은 보관하지 않습니다.":
    "There is no chat of this meeting. Private messages between participants are not kept.",
  "이 회의의 이전 상태를 확인할 수 없습니다. 회의실에서 현재 상태를 확인해 주세요.":
    "Nothing is known of this meeting's past. See in the meeting room how it stands.",
  "자막을 켜서 인식된 내용입니다. 음성 인식 오류가 있을 수 있습니다.":
    "Recognized from speech while captions were on. It may contain errors.",
  "전사 기록": "Transcript",
  종료: "End",
  종료됨: "Ended",
  "진행 중": "Open",
  "참여자가 모두 나가 회의가 종료되었습니다.": "Everybody has left, and the meeting is over.",
  "채팅 기록": "Chat",
  "카드를 공유한 뒤 ‘호스트로 시작’을 눌러 LDAP 로그인 후 회의를 시작하세요.":
    "Then press “Start as host” on the card and sign in with LDAP to start the meeting.",
  "컴퓨터 소리도 공유": "Share the computer's sound, too",
  "필수 · 6~128자": "required, 6 to 128 characters",
  "현재 회의 상태를 확인하지 못했습니다. 잠시 후 자동으로 다시 확인합니다.":
    "Could not check how the meeting stands. It will be checked again shortly.",
  "호스트가 회의를 시작하면 참여할 수 있습니다. 참여 비밀번호는 호스트에게 확인해 주세요.":
    "You can join once the host has started the meeting. Ask the host for the password.",
  "호스트로 시작": "Start as host",
  "화면 공유 선택": "Screen sharing",
  "화면 공유 요청이 만료되었습니다. 회의 화면에서 다시 시도해 주세요.":
    "The request to share a screen has expired. Try again in the meeting.",
  "회의 기록 닫기": "Close the record",
  "회의 기록을 불러오지 못했습니다. 잠시 후 다시 시도해 주세요.":
    "Could not load the record. Please try again shortly.",
  "회의 기록을 저장하고 있습니다. 잠시 후 다시 확인해 주세요.":
    "The record is being saved. Please look again shortly.",
  "회의 비밀번호": "Meeting password",
  "회의 상태를 확인하고 있습니다.": "Checking how the meeting stands.",
  "회의 생성자 또는 실제 참가자만 기록을 볼 수 있습니다.":
    "Only those who set up or joined the meeting can see its record.",
  "회의 생성자와 참가자만 볼 수 있습니다. 종료 후 90일이 지나면 자동 삭제됩니다.":
    "Only those who set up or joined the meeting can see this. It is deleted 90 days after the end.",
  "회의 이름": "Meeting name",
  "회의 일시": "Held on",
  "회의 종료 후 90일 보관": "Kept for 90 days after the end",
  "회의 참여": "Join meeting",
  "회의 카드를 공유하지 못했습니다. 다시 시도해 주세요.": "Could not share the card. Please try again.",
  "회의 화면": "Meeting",
  "회의 화면 닫기": "Close the meeting",
  "회의 화면을 닫지 못했습니다. 다시 시도해 주세요.": "Could not close the meeting. Please try again.",
  "회의 화면을 여는 중입니다…": "Opening the meeting…",
  "회의가 진행 중입니다. 비밀번호를 입력하고 참여하세요.":
    "The meeting is in progress. Join with the password.",
  "회의를 어디에서 여시겠어요?": "Where do you want to open the meeting?",
  "회의를 열지 못했습니다. 회의 상태와 연결을 확인한 뒤 다시 열어 주세요.":
    "Could not open the meeting. Check the meeting and your connection, then open it again.",
  "회의실 확인": "See meeting room",
};

/**
 * Derived from the object, so a new entry needs no second declaration. The keys are kept
 * literally, while the values widen to string: the compiler notices a missing or misspelled key,
 * but not a wrong translation.
 */
type Table = typeof english;

/**
 * Adds to the types of an existing module instead of declaring a new one, so the path must keep
 * leading to that module. Nothing of this block exists at run time; the texts themselves are
 * reached through the exported object.
 */
declare module "../../language/texts" {
  // An interface, because interfaces of the same name merge and type aliases do not. The body
  // stays empty as all keys come from the table. A key that another table also holds is no
  // conflict for the compiler as long as both give it the type string.
  interface Texts extends Table {}
}
