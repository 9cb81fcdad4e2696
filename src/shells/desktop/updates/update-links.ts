import type { DesktopDownloads } from "../../../contracts/downloads";
import type { KnownText } from "../../../language/texts";

type DesktopArtifact = DesktopDownloads["artifacts"][number];

/** An installer to fetch by hand; the label is translated where it is shown. */
export type DesktopUpdateLink = DesktopArtifact & {
  href: string;
  label: KnownText;
};

function wantedArtifacts(platform: string, architecture: string): DesktopArtifact["artifact"][] {
  if (platform === "win32") return ["windows"];
  if (platform === "linux") return ["linux-deb"];
  if (platform !== "darwin") return [];
  if (architecture === "arm") return ["mac-arm64"];
  return architecture === "x86" ? ["mac-x64"] : ["mac-arm64", "mac-x64"];
}

function describeLink(name: DesktopArtifact["artifact"], isOnlyOne: boolean): KnownText {
  if (isOnlyOne) return "업데이트 받기";
  return name === "mac-arm64" ? "업데이트 받기 · Apple Silicon" : "업데이트 받기 · Intel Mac";
}

/** The available updates for a shell that cannot install them itself. */
export function buildDesktopUpdateLinks(
  { artifacts }: DesktopDownloads,
  platform: string,
  architecture: string,
): DesktopUpdateLink[] {
  const wanted = wantedArtifacts(platform, architecture);
  return wanted.flatMap((name): DesktopUpdateLink[] => {
    const found = artifacts.find(({ artifact, available }) => artifact === name && available);
    if (found === undefined) return [];
    return [
      {
        ...found,
        href: `/api/v1/desktop/downloads/${name}${found.dmgAvailable ? "?format=dmg" : ""}`,
        label: describeLink(name, wanted.length === 1),
      },
    ];
  });
}

/** The processor family of a Mac, or an empty text where the browser does not tell. */
export async function getMacArchitecture(platform: string): Promise<string> {
  if (platform !== "darwin") return "";
  try {
    const hints = await navigator.userAgentData?.getHighEntropyValues(["architecture"]);
    return hints?.architecture ?? "";
  } catch {
    return "";
  }
}
