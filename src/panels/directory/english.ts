/**
 * Gives the English wording for the Korean texts of the directory panel. Each Korean text is
 * itself the key, so it must match the text passed to the translation to the letter, spaces and
 * full stops included. The type of this object is merged into the shared Texts interface at the
 * end, so a key added or removed here changes that interface too.
 */
export const english = {
  "LDAP 연동": "Synced with LDAP",
  "LDAP 정보 사용": "Use LDAP data",
  "Pellora에서 연락 가능한 구성원이 표시됩니다.": "Shows the people you can reach on Pellora.",
  겸직: "Also in",
  "겸직 소속": "Additional units",
  "관리 방식": "Source",
  "구성원 소속 편집": "Edit placement",
  "구성원의 소속을 지정하면 여기에 표시됩니다.": "People appear here once they are placed in this unit.",
  "내 소속": "My unit",
  "다른 이름이나 부서명으로 검색해 보세요.": "Try another name or department.",
  "대화를 열지 못했습니다.": "Could not open the conversation.",
  "부서와 직급은 LDAP 정보를 반영합니다. 로컬 계정은 직접 배치하고, 연동 계정도 필요하면 직접 관리로 전환할 수 있습니다.":
    "Departments and positions come from LDAP. Place local accounts yourself; synced accounts can be managed by hand too.",
  "사람과 조직을 한눈에": "People and teams at a glance",
  "상위 조직": "Parent unit",
  "새 조직": "New unit",
  새로고침: "Refresh",
  "소속 미지정": "No unit",
  "예: 사업부장, 팀장": "e.g. Division head, team lead",
  "이 조직을 삭제할까요? 구성원이나 하위 조직이 있는 경우 먼저 이동해야 합니다.":
    "Delete this unit? Move its people and sub-units elsewhere first.",
  "이름, 부서, 직급 검색": "Search by name, department, or position",
  "저장하면 최근 연동된 부서와 직급을 적용합니다. 겸직과 직책은 아래에서 별도로 관리합니다.":
    "Saving applies the latest synced department and position. Additional units and the title are managed below.",
  "저장하지 못했습니다.": "Could not save.",
  "전체 구성원": "Everyone",
  조직: "Units",
  "조직 관리": "Manage units",
  "조직 구성원": "People",
  "조직 목록": "Units",
  "조직 삭제": "Delete unit",
  "조직 이름": "Unit name",
  "조직 정보가 등록되면 여기에 표시됩니다.": "People appear here once the directory has been set up.",
  "조직 추가": "Add unit",
  "조직 편집": "Edit unit",
  "조직도 검색": "Search the directory",
  "조직도 닫기": "Close directory",
  "조직도 새로고침": "Refresh the directory",
  "조직도를 불러오고 있습니다.": "Loading the directory…",
  "조직도를 불러오지 못했습니다.": "Could not load the directory.",
  "주 소속": "Primary unit",
  직급: "Position",
  "직급·직책 미지정": "No position or title",
  "직접 관리": "Set by hand",
  "최상위 조직": "Top level",
  "표시 순서": "Sort order",
  "표시할 구성원이 없습니다.": "Nobody to show.",
};

/**
 * An interface can extend a named type but not a typeof expression, hence the alias.
 */
type English = typeof english;
/**
 * Adds to the interface declared in the other module instead of declaring a new one. The values
 * above are typed as plain string.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
