// The order of the house: a folder may import from itself and from what stands above it in this list.
const layers = [
  ["contracts"],
  ["api"],
  ["lib"],
  ["language"],
  ["ui"],
  ["core"],
  ["conversation", "panels", "calls", "ai", "mail", "games", "console", "help", "shells"],
  ["workspace"],
  ["app"],
];

/**
 * Each row but the last yields one rule, which bars its folders from importing statically out of
 * any row below. For api, at level 1, the barred folders run from lib to app, so contracts stays
 * open to it. Folders that share a row may import one another, since the barred ones start at
 * level + 1. The last row has nothing below it and gets no rule. A folder that the list does not
 * name is in neither pattern, so a new one must be entered at its proper height to be held to the
 * order.
 */
const upward = layers.slice(0, -1).map((names, level) => ({
  name: `${names.length === 1 ? names[0] : "features"}-import-downwards`,
  comment:
    "Imports go down the list of folders, never up. Only a lazy screen's dynamic import may point upwards.",
  severity: "error",
  from: { path: `^src/(${names.join("|")})/` },
  to: {
    path: `^src/(${layers
      .slice(level + 1)
      .flat()
      .join("|")})/`,
    dynamic: false,
  },
}));

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    ...upward,
    {
      name: "model-text-is-drawn-safely",
      comment:
        "What a model wrote may load nothing and lead nowhere: AssistantText draws its Markdown, and nothing else does.",
      severity: "error",
      from: { path: "^src/(ai|mail/assistant)/", pathNot: "^src/ai/AssistantText\\.tsx$" },
      to: { path: "^src/conversation/markdown/" },
    },
    {
      name: "client-knows-no-server",
      severity: "error",
      from: { path: "^src/" },
      to: { path: "^(local-server|e2e|bench|scripts)/" },
    },
    {
      name: "server-shares-only-records",
      comment:
        "The local server stands in for another product: all it shares with the client are the records, and the " +
        "rules of the tank battle, which both run.",
      severity: "error",
      from: { path: "^local-server/", pathNot: "\\.test\\.ts$" },
      to: { path: "^src/", pathNot: "^src/(contracts|games/tank/engine)/" },
    },
    {
      name: "tank-engine-runs-anywhere",
      severity: "error",
      from: { path: "^src/games/tank/engine/" },
      to: { path: "^src/", pathNot: "^src/(contracts|games/tank/engine)/" },
    },
    {
      name: "no-unresolved",
      severity: "error",
      from: {},
      to: { couldNotResolve: true, pathNot: "\\?(raw|url|inline)$" },
    },
  ],
  options: {
    doNotFollow: { path: "node_modules" },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: "tsconfig.json" },
    enhancedResolveOptions: {
      exportsFields: ["exports"],
      conditionNames: ["import", "browser", "default"],
      extensions: [".ts", ".tsx", ".js", ".mjs", ".json", ".css"],
    },
  },
};
