import { journey } from "../support/journey";

journey("whoever is disabled is signed out at once, and an account joins another team", async ({ open }) => {
  const member = await open("강도윤", "/channels/release");
  const admin = await open("김서연", "/admin_console/user_management/users");
  admin.on("dialog", (dialog) => dialog.accept());
  await admin.getByRole("searchbox", { name: "전체 사용자 검색" }).fill("doyun");
  await admin.getByRole("button", { name: "검색", exact: true }).click();
  await admin.getByText("1명 표시 중").waitFor();

  const openMenu = () => admin.getByRole("button", { name: "강도윤 사용자 액션" }).click();
  await openMenu();
  await admin.getByRole("menuitem", { name: "사용자 비활성화" }).click();
  await admin.getByRole("cell", { name: "비활성", exact: true }).waitFor();
  await member.getByRole("heading", { name: "개발 로그인" }).waitFor();

  await openMenu();
  await admin.getByRole("menuitem", { name: "사용자 활성화" }).click();
  await admin.getByRole("cell", { name: "활성", exact: true }).waitFor();
  await admin.getByRole("button", { name: "강도윤 팀 소속 관리" }).click();
  const dialog = admin.getByRole("dialog", { name: "팀 소속 관리" });
  await dialog.getByRole("combobox", { name: "추가할 팀" }).selectOption("Haeon Global");
  await dialog.getByRole("button", { name: "팀에 추가" }).click();
  await dialog.getByRole("listitem").filter({ hasText: "Haeon Global" }).waitFor();
});
