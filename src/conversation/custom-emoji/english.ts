/**
 * Maps Korean interface texts to their English wording for the custom emoji screens. The Korean
 * text itself is the key, so it has to match the text at the place of use character for character,
 * punctuation included.
 */
export const english = {
  "PNG, JPEG, GIF, WebP · 최대 512 KB · 최대 512×512": "PNG, JPEG, GIF, WebP · up to 512 KB · up to 512×512",
  "PNG, JPEG, GIF, WebP 이미지만 사용할 수 있습니다.": "Only PNG, JPEG, GIF, or WebP images are supported.",
  "같은 이름의 커스텀 이모지가 이미 있습니다.": "A custom emoji with this name already exists.",
  "다른 이름으로 검색해 보세요.": "Try searching for a different name.",
  "등록된 이모지": "Custom emoji library",
  등록자: "Added by",
  "새 이모지 등록": "Add a new emoji",
  "왼쪽에서 첫 이모지를 등록하세요.": "Add the first emoji from the panel on the left.",
  "이름은 영문 소문자, 숫자, 밑줄, 하이픈으로 2~64자여야 합니다.":
    "Names must be 2–64 characters using lowercase letters, numbers, underscores, or hyphens.",
  "이모지 등록": "Add emoji",
  "이모지 이름": "Emoji name",
  "이미지 선택": "Choose image",
  "이미지는 512 KB 이하여야 합니다.": "Images must be 512 KB or smaller.",
  "정사각형 이미지를 사용하면 가장 깔끔하게 표시됩니다.": "Square images produce the cleanest result.",
  "커스텀 이모지": "Custom emoji",
  "커스텀 이모지 검색": "Search custom emoji",
  "커스텀 이모지를 삭제하지 못했습니다.": "Could not remove the custom emoji.",
  "커스텀 이모지를 업로드하지 못했습니다.": "Could not upload the custom emoji.",
  "클릭해서 파일을 선택하세요": "Click to choose a file",
  "팀에서 사용할 이모지를 검색하거나 새로 등록합니다.": "Search custom emoji for this team or add a new one.",
  "표시할 커스텀 이모지가 없습니다.": "No custom emoji to display.",
};

type English = typeof english;
/**
 * Declaration merging adds these keys to the shared `Texts` interface, so adding or removing an
 * entry above changes that type with no second list to keep.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
