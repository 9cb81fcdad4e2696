/** An upload may take as long as it likes while it moves; one that stands still for so long has lost its line. */
const stillMs = 60_000;

function readHeaders(lines: string): Headers {
  const headers = new Headers();
  for (const line of lines.split(/\r?\n/)) {
    const colon = line.indexOf(":");
    if (colon > 0) headers.append(line.slice(0, colon), line.slice(colon + 1).trim());
  }
  return headers;
}

/** Does for the bytes of a file what `fetch` does for everything else, and sees whether they still move. */
export function upload(
  path: string,
  { method = "POST", headers, body, signal }: RequestInit & { headers: Headers },
): Promise<Response> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const end = (settle: () => void) => {
      clearTimeout(timer);
      signal?.removeEventListener("abort", giveUp);
      settle();
    };
    const stop = (reason: unknown) => {
      end(() => reject(reason));
      request.abort();
    };
    const giveUp = () => stop(signal?.reason);
    const waitOn = () => {
      clearTimeout(timer);
      timer = setTimeout(() => stop(new DOMException("The upload stands still", "TimeoutError")), stillMs);
    };
    if (signal?.aborted) {
      reject(signal.reason);
      return;
    }
    signal?.addEventListener("abort", giveUp);
    request.open(method, path);
    for (const [name, value] of headers) request.setRequestHeader(name, value);
    request.upload.addEventListener("progress", waitOn);
    request.addEventListener("progress", waitOn);
    request.addEventListener("error", () => end(() => reject(new TypeError("The upload has failed"))));
    request.addEventListener("load", () => {
      const { status, responseText, responseURL } = request;
      const answer = new Response(status === 204 ? null : responseText, {
        status,
        headers: readHeaders(request.getAllResponseHeaders()),
      });
      end(() => resolve(Object.defineProperty(answer, "url", { value: responseURL })));
    });
    waitOn();
    request.send(body instanceof Blob ? body : null);
  });
}
