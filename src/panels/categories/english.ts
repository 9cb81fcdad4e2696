export const english = {
  만들기: "Create",
  "만들어 둔 카테고리가 없습니다. 사이드바의 + 에서 먼저 만드세요.":
    "No categories yet. Create one from the + in the sidebar.",
  "예: 진행 중인 프로젝트": "e.g. Active projects",
  "이미 같은 이름의 카테고리가 있습니다.": "A category with that name already exists.",
  "채널을 이 카테고리로 옮기기": "— move this channel into it",
  "카테고리 없음": "No category",
  "카테고리 이름": "Category name",
  "카테고리는 나에게만 보입니다. 다른 구성원의 사이드바는 바뀌지 않습니다.":
    "Categories are visible only to you; nobody else’s sidebar changes.",
  "카테고리를 만들지 못했습니다.": "Could not create the category.",
  "카테고리를 변경하지 못했습니다.": "Could not change the category.",
  "카테고리만 사라지고 그 안의 채널은 그대로 남습니다.": "Only the category goes. The channels in it stay.",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
