/*
 * Changes one right of the members on the console page and watches a button appear and vanish in a
 * chat page that is never reloaded. A right granted over the API in between must survive the next
 * save from the console, and a failed save must leave no message once it is cancelled.
 */
import { journey } from "../support/journey";

journey("a right that members are given is felt at once in the chat beside", async ({ open, server }) => {
  const member = await open("강도윤", "/channels/release");
  const admin = await open("김서연", "/admin_console/user_management/system_roles");
  await member.getByRole("button", { name: "채널 정보" }).click();
  const addMember = member.getByRole("button", { name: "구성원 추가" });

  const right = admin.getByRole("checkbox", { name: /^공개 채널 구성원 관리/ });
  // The click flips the box, so the first call grants the right and the second takes it back.
  const save = async () => {
    await right.click();
    await admin.getByRole("button", { name: "변경 사항 저장" }).click();
    await admin.getByText("권한 체계를 저장했습니다.").waitFor();
  };
  await addMember.waitFor({ state: "detached" });
  await save();
  await addMember.waitFor();

  // What another administrator has granted meanwhile stays.
  const list = "/api/v1/admin/system-roles";
  // Read after the first save, so the list sent back still holds the right just granted.
  const { roles } = await (await admin.request.get(list)).json();
  const [{ enabledPermissions }] = roles;
  await admin.request.put(`${list}/member`, {
    data: { enabledPermissions: [...enabledPermissions, "channel.public.archive"] },
  });
  await save();
  await addMember.waitFor({ state: "detached" });
  await admin.getByRole("checkbox", { name: /^공개 채널 보관/, checked: true }).waitFor();

  // What could not be saved, and is given up, is no longer spoken of.
  server.switches.disturb({ path: `${list}/member`, method: "PUT", status: 500 });
  await right.click();
  await admin.getByRole("button", { name: "변경 사항 저장" }).click();
  await admin.getByText("권한 체계를 저장하지 못했습니다.").waitFor();
  await admin.getByRole("button", { name: "취소" }).click();
  await admin.getByText("권한 체계를 저장하지 못했습니다.").waitFor({ state: "detached" });
});
