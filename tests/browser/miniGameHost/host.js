// What a mini-game host offers its programs, in a worker: nothing of a page, and the host's own object.
const { fetch, createImageBitmap, OffscreenCanvas, WebSocket, XMLHttpRequest } = self;
const listeners = {};
const stored = new Map();
let screen;

const absent =
  'Blob FontFace Intl OffscreenCanvas TextDecoder TextEncoder URL WebSocket XMLHttpRequest createImageBitmap fetch fonts location navigator performance';
for (const name of absent.split(' ')) Object.defineProperty(self, name, { value: undefined, writable: true });
delete OffscreenCanvasRenderingContext2D.prototype.roundRect;

/** Pictures can be drawn, like canvases. */
function createImage() {
  const picture = new OffscreenCanvas(1, 1);
  const load = async (address) => {
    const response = await fetch(address);
    if (!response.ok) throw new Error(address);
    const bitmap = await createImageBitmap(await response.blob());
    Object.assign(picture, { width: bitmap.width, height: bitmap.height });
    picture.getContext('2d').drawImage(bitmap, 0, 0);
  };
  return Object.defineProperty(picture, 'src', {
    set: (address) =>
      load(address).then(
        () => picture.onload(),
        () => picture.onerror(),
      ),
  });
}

function connectSocket({ url }) {
  const socket = new WebSocket(url);
  socket.binaryType = 'arraybuffer';
  const on = (type) => (callback) => socket.addEventListener(type, callback);
  return {
    onOpen: on('open'),
    onMessage: on('message'),
    onError: on('error'),
    onClose: on('close'),
    send({ data }) {
      if (!(data instanceof ArrayBuffer)) throw new Error('Only whole buffers can be sent');
      socket.send(data);
    },
    close: () => socket.close(),
  };
}

function readFileSync(path) {
  const request = new XMLHttpRequest();
  request.open('GET', path, false);
  request.send();
  return request.responseText;
}

async function request({ method = 'GET', url, data, success, fail }) {
  try {
    const response = await fetch(url, { method, body: data });
    success({ statusCode: response.status, data: await response.text() });
  } catch {
    fail();
  }
}

/** The program that draws the friends: what it draws names the latest message. */
const openData = {
  canvas: new OffscreenCanvas(1, 1),
  postMessage({ type }) {
    setTimeout(() => {
      const context = openData.canvas.getContext('2d');
      context.fillStyle = '#f0f';
      context.fillRect(0, 0, openData.canvas.width, openData.canvas.height);
      context.fillStyle = '#fff';
      context.font = '40px sans-serif';
      context.fillText(type, 50, 80);
    }, 500);
  },
};

const host = {
  getOpenDataContext: () => openData,
  createImage,
  connectSocket,
  request,
  createCanvas() {
    const canvas = screen ?? new OffscreenCanvas(1, 1);
    screen = undefined;
    return canvas;
  },
  getFileSystemManager: () => ({
    readFileSync,
    readFile: ({ filePath, success, fail }) =>
      request({
        url: filePath,
        success: ({ statusCode, data }) => (statusCode === 200 ? success({ data }) : fail()),
        fail,
      }),
  }),
  loadSubpackage({ success }) {
    setTimeout(success, 10);
    return { onProgressUpdate() {} };
  },
  getStorageInfoSync: () => ({ keys: [...stored.keys()] }),
  getStorageSync: (key) => stored.get(key) ?? '',
  setStorageSync: (key, text) => stored.set(key, text),
  removeStorageSync: (key) => stored.delete(key),
  getSystemInfoSync: () => ({
    platform: 'android',
    system: 'Android 14',
    windowWidth: 400,
    windowHeight: 800,
    pixelRatio: 1,
    safeArea: { top: 20 },
  }),
  getMenuButtonBoundingClientRect: () => ({ bottom: 50 }),
  createInnerAudioContext: () => ({ play() {}, destroy() {}, onEnded() {} }),
  showKeyboard: (options) => postMessage(options),
  hideKeyboard() {},
  showLoading() {},
  hideLoading() {},
};
for (const name of [
  'onTouchStart',
  'onTouchMove',
  'onTouchEnd',
  'onTouchCancel',
  'onShow',
  'offShow',
  'onHide',
  'onKeyboardInput',
  'onKeyboardComplete',
]) {
  host[name] = (callback) => {
    listeners[name] = callback;
  };
}

self.onmessage = ({ data }) => {
  if (data.screen === undefined) return listeners[data.name]?.(data.event);
  screen = data.screen;
  self.wx = host;
  importScripts('game.js');
};
