/**
 * Gives the English wording for texts about categories, keyed by the Korean, and adds those keys
 * to the shared `Texts` type.
 */
export const english = {
  "만들어 둔 카테고리가 없습니다. 사이드바의 + 에서 먼저 만드세요.":
    "No categories yet. Create one from the + in the sidebar.",
  "카테고리 없음": "No category",
  "카테고리를 변경하지 못했습니다.": "Could not change the category.",
  "카테고리만 사라지고 그 안의 채널은 그대로 남습니다.": "Only the category goes. The channels in it stay.",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
