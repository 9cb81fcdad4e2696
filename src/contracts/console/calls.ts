/*
 * Defines the settings for audio and video calls and checks the STUN and TURN addresses in them.
 * An address is split by addressForm, then its scheme, transport, port and host are judged
 * separately by isIceServerUrl.
 */
import * as z from "zod/mini";
import { checked, integer, list, oneOf, text, trimmedText } from "../fields";

/**
 * Ends one below the largest signed 32-bit integer, so adding one to a revision still fits.
 */
export const Revision = integer(0, 2_147_483_646);

/**
 * IPv6 hosts need brackets, because a colon otherwise starts the port. Five digits allow up to
 * 99999, so the port range is checked later.
 */
const addressForm =
  /^(?<scheme>stuns?|turns?):(?<host>\[[0-9a-f:.]+\]|[a-z0-9.-]+)(?::(?<port>\d{1,5}))?(?:\?transport=(?<transport>udp|tcp))?$/i;
/**
 * The lookahead limits the whole name to 253 characters; labels have 1 to 63, and a closing dot is
 * allowed.
 */
const domainName =
  /^(?!.{254})(?:[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?\.)*[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?\.?$/i;

function isHost(host: string): boolean {
  if (host.startsWith("[") || /^[\d.]+$/.test(host)) {
    // The platform knows both kinds of numeric addresses, and rewrites short forms of the older one.
    const parsed = URL.parse(`http://${host}`)?.hostname;
    return parsed !== undefined && (host.startsWith("[") || parsed === host);
  }
  return domainName.test(host);
}

function isIceServerUrl(address: string, kind: "stun" | "turn"): boolean {
  // Without a match the scheme is empty, which fails the prefix test below.
  const { scheme = "", host = "", port, transport } = addressForm.exec(address)?.groups ?? {};
  const protocol = scheme.toLowerCase();
  const isTransportAllowed =
    transport === undefined ||
    protocol === "turn" ||
    (protocol === "turns" && transport.toLowerCase() === "tcp");
  const isPortAllowed = port === undefined || (Number(port) >= 1 && Number(port) <= 65_535);
  // The prefix test admits the secure scheme too: "stuns" starts with "stun".
  return protocol.startsWith(kind) && isTransportAllowed && isPortAllowed && isHost(host);
}

/*@__NO_SIDE_EFFECTS__*/
function iceServerUrls(kind: "stun" | "turn") {
  return list(
    checked(
      z.string(),
      z.trim(),
      z.maxLength(512),
      z.refine(
        (address) => isIceServerUrl(address, kind),
        "STUN/TURN 주소 형식 또는 포트가 올바르지 않습니다.",
      ),
    ),
    0,
    4,
  );
}

export const maxTurnUsernameLength = 512;
export const maxTurnPasswordLength = 2048;

const CallFields = z.object({
  audioEnabled: z.boolean(),
  videoEnabled: z.boolean(),
  stunUrls: iceServerUrls("stun"),
  turnUrls: iceServerUrls("turn"),
  turnUsername: trimmedText(0, maxTurnUsernameLength),
  revision: Revision,
});

/** Where the settings in force come from. */
export const SettingsSource = oneOf(["environment", "database"]);

export const CallAdminSettings = z.extend(CallFields, {
  turnPasswordConfigured: z.boolean(),
  source: SettingsSource,
});
export type CallAdminSettings = z.infer<typeof CallAdminSettings>;

/** Body of a change; null removes the stored password, and without one it stays. */
export const CallAdminSettingsUpdate = z.extend(CallFields, {
  turnPassword: z.optional(z.nullable(text(1, maxTurnPasswordLength))),
});
export type CallAdminSettingsUpdate = z.infer<typeof CallAdminSettingsUpdate>;
