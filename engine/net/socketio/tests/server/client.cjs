// Visits the stand-ins' server at an address with a token, and prints what it hears.
const { io } = require('socket.io-client');
const [address, token] = process.argv.slice(2);
const open = (space, options) => io(address + space, { transports: ['websocket'], forceNew: true, ...options });
const next = (socket, event) => new Promise((resolve) => socket.once(event, resolve));

async function visit() {
  console.log((await next(open('/nowhere', { auth: { token } }), 'connect_error')).message);
  console.log((await next(open('/parlour', { query: { token: 'junk' } }), 'connect_error')).message);
  const socket = open('/parlour', { extraHeaders: { Authorization: token } });
  console.log(JSON.stringify(await next(socket, 'hello')));
  await socket.emitWithAck('enter', 'hall');
  socket.emit('say', { text: 'سلام' });
  console.log(JSON.stringify(await next(socket, 'said')));
  socket.emit('misbehave');
  console.log(await next(socket, 'disconnect'));
}

setTimeout(() => process.exit(1), 20000);
visit().then(() => process.exit());
