/*
 * Lists the links of the branding with their labels and help texts, in one table for two uses. The
 * branding page draws a text field for each entry in this order, and after a failed save it
 * searches the same order for the first link that SafeLink refuses. Moving an entry therefore
 * changes both the form and which wrong link is named.
 */
import type { Branding } from "../../../contracts/site";
import type { KnownText } from "../../../language/texts";

/**
 * Picks the keys of Branding that end in Link, so a misspelled name in the table does not compile.
 * The reverse is not checked: a link added to Branding gets no field until an entry is written
 * here.
 */
type LinkName = Extract<keyof Branding, `${string}Link`>;

/** The links that the site offers; an empty one is not shown. */
export const brandingLinkFields: readonly (readonly [name: LinkName, label: KnownText, help: KnownText])[] = [
  ["communityLink", "커뮤니티 문의 링크", "커뮤니티 문의 메뉴가 이동할 HTTPS 주소입니다."],
  ["helpLink", "도움말 링크", "로그인 화면과 도움말 메뉴에서 사용할 주소입니다."],
  ["termsLink", "서비스 약관 링크", "로그인 화면 하단의 서비스 약관 주소입니다."],
  ["privacyLink", "개인정보 처리방침 링크", "로그인 화면 하단의 개인정보 처리방침 주소입니다."],
  ["aboutLink", "서비스 정보 링크", "서비스 소개와 제품 정보를 제공하는 주소입니다."],
  ["forgotPasswordLink", "비밀번호 찾기 링크", "로그인 화면의 비밀번호 찾기 주소입니다."],
  ["reportProblemLink", "문제 보고 링크", "도움말 메뉴의 문제 보고 주소입니다."],
  ["appDownloadLink", "데스크톱 앱 다운로드 링크", "제품 메뉴와 앱 선택 화면의 다운로드 주소입니다."],
  ["androidAppDownloadLink", "안드로이드 앱 다운로드 링크", "Android 브라우저에서 안내할 앱 주소입니다."],
  ["iosAppDownloadLink", "iOS 앱 다운로드 링크", "iPhone과 iPad에서 안내할 앱 주소입니다."],
];
