/** What waits for the person while the page is out of sight: alerts, or else unread messages. */
export interface BrowserAttention {
  kind: "notification" | "activity" | "none";
  count: number;
}

function normalizeAttentionCount(count: number): number {
  return Number.isFinite(count) ? Math.max(0, Math.floor(count)) : 0;
}

export function computeBrowserAttention(
  unreadNotifications: number,
  unreadMessages: number,
): BrowserAttention {
  const notifications = normalizeAttentionCount(unreadNotifications);
  if (notifications > 0) return { kind: "notification", count: notifications };
  const messages = normalizeAttentionCount(unreadMessages);
  return messages > 0 ? { kind: "activity", count: messages } : { kind: "none", count: 0 };
}

/** The page title with the attention in front of it, where a narrow tab still shows it. */
export function formatAttentionTitle(title: string, { kind, count }: BrowserAttention): string {
  if (kind === "notification") return `(${count > 999 ? "999+" : count}) ${title}`;
  return kind === "activity" ? `• ${title}` : title;
}

function loadFaviconImage(url: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error("Favicon image could not be loaded"));
    image.src = url;
  });
}

const badgeColours = { notification: "#d24b4b", activity: "#3f4d49" };

/** The address of the site's icon with a dot on it, or the icon's own when nothing waits. */
export async function drawFaviconBadge(iconUrl: string, { kind }: BrowserAttention): Promise<string> {
  if (kind === "none") return iconUrl;
  const image = await loadFaviconImage(iconUrl);
  const canvas = document.createElement("canvas");
  canvas.width = 32;
  canvas.height = 32;
  const context = canvas.getContext("2d");
  if (context === null) return iconUrl;

  context.drawImage(image, 0, 0, 32, 32);
  for (const [colour, radius] of [["#ffffff", 6.5] as const, [badgeColours[kind], 4.5] as const]) {
    context.fillStyle = colour;
    context.beginPath();
    context.arc(25, 25, radius, 0, 2 * Math.PI);
    context.fill();
  }
  return canvas.toDataURL("image/png");
}
