import type { Plugin } from "vite";

/**
 * Keeps the records that a screen does not use out of its download. Declaring one does nothing else, but a bundler
 * cannot see that in a chain of calls: it has to be told, and it believes it of a function.
 */
export function dropUnusedRecords(): Plugin {
  return {
    name: "drop-unused-records",
    apply: "build",
    transform: {
      filter: { id: /\/src\/contracts\/.+\.ts$/ },
      handler(code) {
        const declarations = this.parse(code).body.flatMap((statement) => {
          const declared = statement.type === "ExportNamedDeclaration" ? statement.declaration : statement;
          return declared?.type === "VariableDeclaration" ? declared.declarations : [];
        });
        let marked = "";
        let position = 0;
        for (const { init } of declarations) {
          if (!init) continue;
          const value = code.slice(init.start, init.end);
          marked += `${code.slice(position, init.start)}/* @__PURE__ */ (() => (${value}))()`;
          position = init.end;
        }
        return { code: marked + code.slice(position), map: null };
      },
    },
  };
}
