// What a browser reports, as nobody has caught it, fails the tests.
globalThis.reportError = (error) => void Promise.reject(error);
