/*
 * Finds the packages whose files went into the build and writes their licences into one HTML page.
 * The bundle names the files, a pattern cuts each path down to its package's folder, and the
 * manifest and licence files in that folder become an entry.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { Plugin } from "vite";
import * as z from "zod/mini";

/**
 * A manifest without a licence gets an empty one; a licence that is not a string stops the build.
 */
const Manifest = z.object({ name: z.string(), version: z.string(), license: z._default(z.string(), "") });

interface Notice extends z.infer<typeof Manifest> {
  text: string;
}

const packagePath = /^.*[\\/]node_modules[\\/](?:@[^\\/]+[\\/])?[^\\/]+/;

function readNotice(folder: string): Notice {
  const manifest = Manifest.parse(JSON.parse(readFileSync(join(folder, "package.json"), "utf8")));
  const files = readdirSync(folder).filter((name) => /^(licen[cs]e|notice|copying)/i.test(name));
  const texts = files.map((name) => readFileSync(join(folder, name), "utf8").trim());
  // Without such files, the licence from the manifest stands in for the text.
  return { ...manifest, text: texts.join("\n\n") || manifest.license };
}

const entities: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;" };
/**
 * Replaces in one pass, so the ampersand of a new entity isn't escaped again.
 */
const toHtml = (text: string) => text.replace(/[&<>"]/g, (character) => entities[character] ?? character);

const inBoth = (korean: string, english: string) =>
  `<span lang="ko">${korean}</span><span lang="en">${english}</span>`;

function draw(notices: readonly Notice[]): string {
  const entries = notices.map(
    ({ name, version, license, text }) => `<details>
<summary>${toHtml(name)} <span>${toHtml(version)} · ${toHtml(license)}</span></summary>
<pre>${toHtml(text)}</pre>
</details>`,
  );
  return `<!doctype html>
<html lang="ko">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1.0">
<title>Pellora 라이선스</title>
<link rel="icon" type="image/svg+xml" href="/pellora-mark.svg">
<link rel="stylesheet" href="/licenses/licenses.css">
<script src="/licenses/language.js"></script>
</head>
<body>
<header><a href="/" data-license-return>← ${inBoth("Pellora로 돌아가기", "Back to Pellora")}</a></header>
<main>
<h1 id="project">Pellora</h1>
<p>${inBoth("이 클라이언트는 아래 오픈 소스 패키지를 포함합니다.", "This client contains the open-source packages below.")}</p>
<h2 id="third-party">${inBoth("오픈 소스 라이선스", "Open-source licenses")}</h2>
${entries.join("\n")}
</main>
<script src="/return-path.js"></script>
</body>
</html>
`;
}

/** Writes the page with the licences of every package that the built client contains. */
export function licensesPage(): Plugin {
  return {
    name: "licenses-page",
    apply: "build",
    generateBundle(_, bundle) {
      // Modules of a chunk come with their full path, but the sources of an asset are relative to
      // the project, hence the join.
      const files = Object.values(bundle).flatMap((output) =>
        output.type === "chunk"
          ? output.moduleIds
          : output.originalFileNames.map((name) => join(process.cwd(), name)),
      );
      // Folders count once, however many of their files are used, while two versions of a package
      // in two folders both appear. Files outside node_modules drop out.
      const folders = new Set(files.flatMap((file) => packagePath.exec(file)?.[0] ?? []));
      const notices = [...folders]
        .map(readNotice)
        .sort((one, other) => one.name.localeCompare(other.name, "en"));
      this.emitFile({ type: "asset", fileName: "licenses/index.html", source: draw(notices) });
    },
  };
}
