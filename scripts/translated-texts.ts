/*
 * Traces Korean texts backwards from the second argument of `translate` to the literals that may
 * supply them. `read` parses a file and records, by name, what variables, properties, arguments
 * and function results may hold; it resolves nothing yet. `findTranslated` then walks from the
 * recorded `translate` arguments through these tables until it meets literals. Because links
 * between files are looked up only then, all files must be read before it is called.
 */
import { dirname, join } from "node:path";
import {
  type Argument,
  type ArrowFunctionExpression,
  type BindingPattern,
  type Expression,
  type Function as FunctionNode,
  type JSXElement,
  type PropertyKey,
  parseSync,
  Visitor,
} from "oxc-parser";

// Finds the texts that reach `translate` by the names of the variables, parameters and properties that carry them.
// Without types it may follow a name too far, but it needs no build and reads the whole source in a second.

type Callable = FunctionNode | ArrowFunctionExpression;

/** An expression that gives a name its value; `inside` means each value within a list or table. */
interface Origin {
  file: SourceFile;
  node: Expression;
  /**
   * For `names[kind]` the origin is `names` with `inside` set: the texts wanted are the values in
   * the table, not the table.
   */
  inside?: boolean;
}

interface SourceFile {
  path: string;
  /**
   * Paths are joined with the importing file's folder: "./Line" in src/Page.tsx becomes
   * "src/Line", the form in which `#files` keeps its keys. Packages are left out.
   */
  imports: string[];
  /** What each name may stand for: an expression, a property, or what the callers of a function pass. */
  names: Map<string, (Origin | { property: string } | { passed: string })[]>;
}

function add<Value>(table: Map<string, Value[]>, key: string, value: Value) {
  const values = table.get(key);
  if (values) values.push(value);
  else table.set(key, [value]);
}

function isCallable(node: { type: string } | null | undefined): node is Callable {
  return node?.type === "ArrowFunctionExpression" || node?.type === "FunctionExpression";
}

function getKeyName(key: PropertyKey): string {
  if (key.type === "Identifier" || key.type === "PrivateIdentifier") return key.name;
  return key.type === "Literal" ? String(key.value) : "";
}

/**
 * Only the last name counts: both `t(…)` and `texts.t(…)` are calls of `t`. A computed callee such
 * as `table[key](…)` has no usable name.
 */
function getCalleeName(callee: Expression): string {
  if (callee.type === "Identifier") return callee.name;
  return callee.type === "MemberExpression" && !callee.computed ? callee.property.name : "";
}

const isKorean = (text: string) => /[가-힣]/.test(text);

export class SourceTexts {
  /** Every text that stands in the source. */
  readonly written = new Set<string>();
  readonly #files = new Map<string, SourceFile>();
  /**
   * Keyed by the property's name alone, whatever object it belongs to; `#findNearby` narrows the
   * choice by file.
   */
  readonly #properties = new Map<string, Origin[]>();
  /**
   * Keyed by function or component and then position or property name, such as `t 0` or `Line
   * label`. `#bindParameter` must build the same keys as `#readCall` and `#readElement`, or
   * arguments no longer meet their parameters.
   */
  readonly #passed = new Map<string, Origin[]>();
  readonly #results = new Map<string, Origin[]>();
  readonly #translated: Origin[] = [];

  /** Takes in one source file; the order of files does not matter. */
  read(path: string, source: string): void {
    const file: SourceFile = { path, imports: [], names: new Map() };
    this.#files.set(path.replace(/\.tsx?$/, ""), file);
    // Names of functions, set by the node around them. The visitor enters that parent first, so
    // the name is there when `enter` meets the function.
    const owners = new Map<Callable, string>();
    const running: (string | undefined)[] = [];

    const enter = (callable: Callable) => {
      const owner = owners.get(callable);
      // Functions without a name are pushed too. Otherwise a `return` in an inline callback would
      // count as a result of the function around it, and `leave` would pop the wrong entry.
      running.push(owner);
      if (owner === undefined) return;
      callable.params.forEach((parameter, index) => {
        if (parameter.type === "TSParameterProperty" || parameter.type === "RestElement") return;
        this.#bindParameter(file, parameter, owner, index);
      });
      // An arrow function without braces has no `return` statement; its body is the result.
      if (callable.body && callable.body.type !== "BlockStatement") {
        add(this.#results, owner, { file, node: callable.body });
      }
    };
    const leave = () => {
      running.pop();
    };

    new Visitor({
      ImportDeclaration: ({ source }) => {
        if (source.value.startsWith(".")) file.imports.push(join(dirname(path), source.value));
      },
      Literal: ({ value }) => {
        if (typeof value === "string") this.written.add(value);
      },
      TemplateElement: ({ value }) => {
        if (value.cooked) this.written.add(value.cooked);
      },
      FunctionDeclaration: (node) => {
        if (node.id) owners.set(node, node.id.name);
        enter(node);
      },
      "FunctionDeclaration:exit": leave,
      FunctionExpression: enter,
      "FunctionExpression:exit": leave,
      ArrowFunctionExpression: enter,
      "ArrowFunctionExpression:exit": leave,
      ReturnStatement: ({ argument }) => {
        const owner = running.at(-1);
        if (argument && owner !== undefined) add(this.#results, owner, { file, node: argument });
      },
      MethodDefinition: ({ key, value }) => {
        owners.set(value, getKeyName(key));
      },
      VariableDeclarator: ({ id, init }) => {
        // A component may stand in `memo(…)`, a function in `useCallback(…)`.
        const callable = init?.type === "CallExpression" ? init.arguments[0] : init;
        // For `const Line = memo((props) => …)` the inner function is owned by `Line`, so its
        // parameters meet the attributes of `<Line>`.
        if (isCallable(callable) && id.type === "Identifier") owners.set(callable, id.name);
        if (init && !isCallable(init)) this.#bind(file, id, { file, node: init });
      },
      // A name gathers every value assigned to it, beside its initial one; the order of
      // assignments plays no part.
      AssignmentExpression: ({ left, right }) => {
        if (left.type === "Identifier") add(file.names, left.name, { file, node: right });
      },
      ObjectExpression: ({ properties }) => {
        for (const property of properties) {
          if (property.type !== "Property") continue;
          const name = getKeyName(property.key);
          // A function in an object is named after its key, so calls such as `texts.title()` find
          // its results. Other values are recorded as properties.
          if (isCallable(property.value)) owners.set(property.value, name);
          else add(this.#properties, name, { file, node: property.value });
        }
      },
      JSXElement: (node) => this.#readElement(file, node),
      NewExpression: ({ callee, arguments: [first] }) => {
        // The first argument of an error becomes a `message` property, so `error.message` leads
        // back to "실패" in `new HttpError("실패")`.
        if (first && first.type !== "SpreadElement" && getCalleeName(callee).endsWith("Error")) {
          add(this.#properties, "message", { file, node: first });
        }
      },
      CallExpression: ({ callee, arguments: passed }) => this.#readCall(file, callee, passed),
    }).visit(parseSync(path, source).program);
  }

  /** The Korean texts that may reach `translate`, each with a file that holds it. */
  findTranslated(): Map<string, string> {
    const found = new Map<string, string>();
    const seen = new Set<string>();
    const pending = [...this.#translated];
    // Works through a stack: a literal ends its path, and any other expression is replaced by the
    // origins that it leads to.
    for (let origin = pending.pop(); origin; origin = pending.pop()) {
      const { file, node, inside } = origin;
      // Names may lead back to themselves, as in `text = text ?? other`, so each place is visited
      // once. `inside` is part of the key because the same object gives its values with it and
      // nothing without it.
      const place = `${file.path} ${node.start} ${node.end} ${inside}`;
      if (seen.has(place)) continue;
      seen.add(place);
      const text = readText(node);
      if (text === undefined) pending.push(...this.#follow(origin));
      else if (isKorean(text)) found.set(text, file.path);
    }
    return found;
  }

  #bind(file: SourceFile, pattern: BindingPattern, origin: Origin): void {
    if (pattern.type === "Identifier") add(file.names, pattern.name, origin);
    else if (pattern.type === "AssignmentPattern") {
      // Either the default or the real value may arrive, so the name gets both.
      this.#bind(file, pattern.left, { file, node: pattern.right });
      this.#bind(file, pattern.left, origin);
    } else if (pattern.type === "ArrayPattern") {
      for (const element of pattern.elements) {
        // In `const [error, setError] = useState("")` both names are bound to the call with
        // `inside` set; positions are not told apart.
        if (element && element.type !== "RestElement") this.#bind(file, element, { ...origin, inside: true });
      }
    } else {
      // A destructured object is not followed itself: `const { title } = page` makes `title` stand
      // for any property called `title`.
      for (const property of pattern.properties) {
        if (property.type === "RestElement") continue;
        const target = property.value.type === "AssignmentPattern" ? property.value.left : property.value;
        if (target.type === "Identifier")
          add(file.names, target.name, { property: getKeyName(property.key) });
      }
    }
  }

  /**
   * Links a parameter to whatever callers pass. A plain one is found by its position, as in `t 0`;
   * a destructured one by the property's name, as in `Line label`, which also fits the attributes
   * of a component.
   */
  #bindParameter(file: SourceFile, pattern: BindingPattern, owner: string, index: number): void {
    if (pattern.type === "AssignmentPattern") {
      this.#bind(file, pattern.left, { file, node: pattern.right });
      this.#bindParameter(file, pattern.left, owner, index);
    } else if (pattern.type === "Identifier") add(file.names, pattern.name, { passed: `${owner} ${index}` });
    else if (pattern.type === "ObjectPattern") {
      for (const property of pattern.properties) {
        if (property.type === "RestElement") continue;
        const target = property.value.type === "AssignmentPattern" ? property.value.left : property.value;
        const passed = `${owner} ${getKeyName(property.key)}`;
        if (target.type === "Identifier") add(file.names, target.name, { passed });
      }
    }
  }

  #readElement(file: SourceFile, { openingElement: { name, attributes } }: JSXElement): void {
    const element = name.type === "JSXIdentifier" ? name.name : "";
    for (const attribute of attributes) {
      if (attribute.type !== "JSXAttribute" || attribute.name.type !== "JSXIdentifier") continue;
      const { value } = attribute;
      const node = value?.type === "JSXExpressionContainer" ? value.expression : value;
      if (!node || node.type === "JSXEmptyExpression") continue;
      add(this.#passed, `${element} ${attribute.name.name}`, { file, node });
      // Recorded as a property as well, so that a component that reads `props.label` is reached
      // without destructuring.
      add(this.#properties, attribute.name.name, { file, node });
    }
  }

  #readCall(file: SourceFile, callee: Expression, passed: Argument[]): void {
    const name = getCalleeName(callee);
    passed.forEach((node, index) => {
      if (node.type === "SpreadElement") return;
      // The first argument is the language and the second the text. This is where every search
      // starts.
      if (name === "translate" && index === 1) this.#translated.push({ file, node });
      else if (isCallable(node) && callee.type === "MemberExpression") {
        // The callback of `list.map(…)` and its like gets what the list holds.
        for (const parameter of node.params) {
          if (parameter.type === "TSParameterProperty" || parameter.type === "RestElement") continue;
          this.#bind(file, parameter, { file, node: callee.object, inside: true });
        }
      } else add(this.#passed, `${name} ${index}`, { file, node });
      // Properties of an object argument are also recorded by name, to meet a destructured
      // parameter: `show({ title: "제목" })` fills `show title`.
      if (node.type === "ObjectExpression") {
        for (const property of node.properties) {
          if (property.type !== "Property") continue;
          add(this.#passed, `${name} ${getKeyName(property.key)}`, { file, node: property.value });
        }
      }
    });
    const [first] = passed;
    // A setter gives its value to the state it is named after: `setError("실패")` adds "실패" to
    // `error`. This goes by the name alone, without looking for `useState`.
    const state = /^set([A-Z])(\w*)$/.exec(name);
    if (state && first && first.type !== "SpreadElement") {
      add(file.names, `${state[1]?.toLowerCase()}${state[2]}`, { file, node: first });
    }
  }

  #follow({ file, node, inside = false }: Origin): Origin[] {
    // Passes `inside` on, so that `(first ?? second)[key]` still opens the tables behind both
    // names.
    const from = (...nodes: (Expression | null)[]) =>
      nodes.flatMap((next) => (next === null ? [] : [{ file, node: next, inside }]));
    switch (node.type) {
      case "ConditionalExpression":
        // Only the branches can supply the text; the condition is not followed.
        return isInlinePair(node.consequent, node.alternate) ? [] : from(node.consequent, node.alternate);
      case "LogicalExpression":
        return from(node.left, node.right);
      case "ParenthesizedExpression":
      case "ChainExpression":
      case "TSAsExpression":
      case "TSSatisfiesExpression":
      case "TSNonNullExpression":
        return from(node.expression);
      case "AwaitExpression":
        return from(node.argument);
      case "ArrayExpression":
        // Elements are followed even without `inside`, and empty places, which are null, are
        // dropped by `from`.
        return from(...node.elements.filter((element) => element?.type !== "SpreadElement"));
      case "ObjectExpression":
        // An object is no text itself. In `translate(language, names[kind])` the computed access
        // sets `inside`, the name leads to `{ a: "하나" }`, and only then are its values followed.
        if (!inside) return [];
        return from(
          ...node.properties.flatMap((property) => (property.type === "Property" ? [property.value] : [])),
        );
      case "Identifier":
        return this.#followName(file, node.name, inside);
      case "MemberExpression":
        // A computed key is unknown, so every value of the object may be meant. A fixed name such
        // as `item.label` is looked up among the properties instead.
        return node.computed
          ? [{ file, node: node.object, inside: true }]
          : this.#findNearby(this.#properties, node.property.name, file);
      case "CallExpression": {
        // It takes its texts in pairs.
        if (getCalleeName(node.callee) === "pickText") return [];
        const results = this.#findNearby(this.#results, getCalleeName(node.callee), file);
        const passed = node.arguments.filter((argument) => argument.type !== "SpreadElement");
        // Where no result is known, as for a library function, the text may be one of the
        // arguments: `useState("실패")` leads to "실패".
        return results.length > 0 ? results : from(...passed);
      }
      default:
        return [];
    }
  }

  #followName(file: SourceFile, name: string, inside: boolean): Origin[] {
    const meanings = file.names.get(name);
    // A name that the file does not define is sought in the files it imports. Only expressions
    // count there; a parameter or destructured property of the same name belongs to that file
    // alone.
    if (meanings === undefined) {
      return file.imports.flatMap((path) => {
        const values = this.#files.get(path)?.names.get(name) ?? [];
        return values.flatMap((value) => ("node" in value ? [{ ...value, inside }] : []));
      });
    }
    return meanings.flatMap((meaning) => {
      // `inside` holds if either the use or the binding asks for it: after `steps.map((step) =>
      // …)`, a plain `step` still means the elements of `steps`.
      if ("node" in meaning) return [{ ...meaning, inside: inside || meaning.inside === true }];
      if ("passed" in meaning) return this.#passed.get(meaning.passed) ?? [];
      return this.#findNearby(this.#properties, meaning.property, file);
    });
  }

  /** What a table says of a name in the file itself and in those that it imports, else anywhere. */
  #findNearby(table: Map<string, Origin[]>, name: string, file: SourceFile): Origin[] {
    const all = table.get(name) ?? [];
    // Imports that were never read give `undefined`, which matches no origin. Falling back to all
    // files finds a value passed by a file that this one does not import, such as a component's
    // caller.
    const near = new Set([file, ...file.imports.map((path) => this.#files.get(path))]);
    const nearby = all.filter((origin) => near.has(origin.file));
    return nearby.length > 0 ? nearby : all;
  }
}

/**
 * `undefined` means that the node is no literal and must be followed. Numbers, other literals and
 * templates with expressions end the search without a text.
 */
function readText(node: Expression): string | undefined {
  if (node.type === "Literal") return typeof node.value === "string" ? node.value : "";
  if (node.type === "TemplateLiteral")
    return node.expressions.length === 0 ? (node.quasis[0]?.value.cooked ?? "") : "";
  return undefined;
}

/** A Korean text beside its English one needs no entry. */
function isInlinePair(first: Expression, second: Expression): boolean {
  // `"저장"` beside `"Save"` is a pair. `"저장 중…"` beside `"저장"` is not, since both are Korean, and
  // both are followed.
  const texts = [readText(first), readText(second)].filter((text) => text !== undefined && text !== "");
  return texts.length === 2 && texts.filter((text) => text !== undefined && isKorean(text)).length === 1;
}
