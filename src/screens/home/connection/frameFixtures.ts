import {escapeXMLText} from 'ltx';

// What the tests of this folder start from. The user is "U1"; his peer, and fellow in the group, is "U12".

export const USER = {Code: 'U1', CurrentAccount: 'ali@chat.test', DoMain: 'chat.test', GroupDoMain: 'rooms.chat.test'};
export const PEER = 'siti@chat.test/kestov';
export const ROOM = 'room@rooms.chat.test';

const SASL = 'urn:ietf:params:xml:ns:xmpp-sasl';

export const frames = {
  open: `<open xmlns='urn:ietf:params:xml:ns:xmpp-framing' id='s1' from='chat.test' version='1.0'/>`,
  features: (content = '') =>
    `<stream:features xmlns:stream='http://etherx.jabber.org/streams'>${content}</stream:features>`,
  answer: (id: string) => `<iq type='result' id='${id}'/>`,
  success: `<success xmlns='${SASL}'/>`,
  replaced: `<stream:error xmlns:stream='http://etherx.jabber.org/streams'><conflict/></stream:error>`,
  close: `<close xmlns='urn:ietf:params:xml:ns:xmpp-framing'/>`,
  failure: `<failure xmlns='${SASL}'><not-authorized/><text>No</text></failure>`,
  presence: (from = 'ali@chat.test/kestov', more = '') =>
    `<presence from='${from}'><status>online</status><priority>1</priority>${more}</presence>`,
  joined: (room = ROOM) => `<presence from='${room}/U1' to='ali@chat.test/kestov'/>`,
  message: (from: string, body: string, more = '') =>
    `<message type='${from.includes('@rooms.') ? 'groupchat' : 'chat'}' from='${from}' to='ali@chat.test/kestov'>` +
    `<subject>message</subject><body>${escapeXMLText(body)}</body>${more}</message>`,
  bounce: (from: string, body = '') =>
    `<message type='error' from='${from}' to='ali@chat.test/kestov'>${body && `<body>${escapeXMLText(body)}</body>`}` +
    `<error type='cancel'><not-acceptable/></error></message>`,
  invitation: (from: string, reason: string, more = '') =>
    `<message from='${from}' to='ali@chat.test'><x xmlns='http://jabber.org/protocol/muc#user'>` +
    `<invite from='${PEER}'><reason>${escapeXMLText(reason)}</reason></invite></x>${more}</message>`,
  delay: (stamp: string) => `<delay xmlns='urn:xmpp:delay' stamp='${stamp}'/>`,
  error: `<error type='cancel'><item-not-found/></error>`,
};
